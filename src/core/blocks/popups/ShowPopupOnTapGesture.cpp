/*
 * Connects the tap gesture on its object to two handlers: a tap opens the popup, while a failed
 * gesture is passed towards the main camera's object.
 */
#include "core/blocks/popups/ShowPopupOnTapGesture.h"

#include "core/util/InterfaceUtils.h"
#include "engine/TypeBuilder.h"
#include "engine/graphics/Camera.h"
#include "engine/input/TapGesture.h"

namespace Morvane::Core {

REGISTER_TYPE(ShowPopupOnTapGesture);

void ShowPopupOnTapGesture::OnEnabled()
{
    _tapGesture = GetObject().Get<Engine::TapGesture>();
    _tapGesture->Tapped.Add(WhileEnabled(this), &ShowPopupOnTapGesture::ShowPopup);
    _tapGesture->StateChanged.Add(WhileEnabled(this), &ShowPopupOnTapGesture::OnStateChanged);
}

void ShowPopupOnTapGesture::OnStateChanged(Engine::GestureState state)
{
    // Without a main camera there is nothing to pass the gesture to, so the failure is ignored.
    if (const auto camera = Engine::Camera::GetMain(); camera && state == Engine::GestureState::Failed)
        InterfaceUtils::TryCancelGesture(*_tapGesture, camera->GetObject());
}

}
