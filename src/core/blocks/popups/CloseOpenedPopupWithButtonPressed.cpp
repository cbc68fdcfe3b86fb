/*
 * Hides the referenced popup when the button is clicked. The click handler is added on waking, and
 * the popup system is asked for the popup at each click, so the popup need not exist before then.
 */
#include "core/blocks/popups/CloseOpenedPopupWithButtonPressed.h"

#include "core/app/di/DependencyContainer.h"
#include "core/presentation/popups/PopupSystem.h"
#include "engine/TypeBuilder.h"
#include "engine/ui/Button.h"

namespace Morvane::Core {

REGISTER_TYPE(CloseOpenedPopupWithButtonPressed);

void CloseOpenedPopupWithButtonPressed::Describe(Engine::TypeBuilder<CloseOpenedPopupWithButtonPressed>& type)
{
    type.Field("_closeButton", &CloseOpenedPopupWithButtonPressed::_closeButton)
        .Field("_popupRef", &CloseOpenedPopupWithButtonPressed::_popupRef);
}

void CloseOpenedPopupWithButtonPressed::InjectDependencies(DependencyContainer& container)
{
    container.Resolve(_popupSystem);
}

void CloseOpenedPopupWithButtonPressed::OnWake()
{
    if (_closeButton)
        _closeButton->Clicked.Add(this, &CloseOpenedPopupWithButtonPressed::OnClicked);
}

void CloseOpenedPopupWithButtonPressed::OnClicked()
{
    // A popup that is not found, or does not count as shown, makes the click do nothing.
    if (const auto popup = _popupSystem->GetPopup(_popupRef); popup && popup->IsShown())
        popup->Hide();
}

}
