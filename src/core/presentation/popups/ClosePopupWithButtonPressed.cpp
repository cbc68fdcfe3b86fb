/*
 * Hides the injected popup when a button is clicked. The listener is added once on waking, and
 * each click is checked against the present state.
 */
#include "core/presentation/popups/ClosePopupWithButtonPressed.h"

#include "core/app/di/DependencyContainer.h"
#include "core/presentation/popups/Popup.h"
#include "engine/TypeBuilder.h"
#include "engine/ui/Button.h"

namespace Morvane::Core {

REGISTER_TYPE(ClosePopupWithButtonPressed);

void ClosePopupWithButtonPressed::Describe(Engine::TypeBuilder<ClosePopupWithButtonPressed>& type)
{
    type.Field("_closeButton", &ClosePopupWithButtonPressed::_closeButton);
}

void ClosePopupWithButtonPressed::InjectDependencies(DependencyContainer& container) { container.Resolve(_popup); }

void ClosePopupWithButtonPressed::OnWake()
{
    if (_closeButton)
        _closeButton->Clicked.Add(this, &ClosePopupWithButtonPressed::OnClicked);
}

void ClosePopupWithButtonPressed::OnClicked()
{
    // The subscription is not tied to being enabled, so that is asked here. A click while the
    // popup is still on its way in is dropped.
    if (IsEnabled() && _popup->IsShown())
        _popup->Hide();
}

}
