/*
 * Passes a popup's Showing and Hiding events on to two wired events. The popup must be resolved
 * before OnEnabled, which subscribes to it.
 */
#include "core/blocks/sound/PopupSoundsController.h"

#include "core/app/di/DependencyContainer.h"
#include "core/presentation/popups/Popup.h"
#include "engine/TypeBuilder.h"
#include "engine/content/FieldValue.h"

namespace Morvane::Core {

REGISTER_TYPE(PopupSoundsController);

void PopupSoundsController::Describe(Engine::TypeBuilder<PopupSoundsController>& type)
{
    type.Field("_onShowing", &PopupSoundsController::_onShowing)
        .Field("_onClosing", &PopupSoundsController::_onClosing);
}

void PopupSoundsController::InjectDependencies(DependencyContainer& container) { _popup = container.Resolve<Popup>(); }

void PopupSoundsController::OnEnabled()
{
    // The handlers are bound to the enabled state, so each enabling has to add them again.
    _popup->Showing.Add(WhileEnabled(this), &PopupSoundsController::OnShowing);
    _popup->Hiding.Add(WhileEnabled(this), &PopupSoundsController::OnHiding);
}

}
