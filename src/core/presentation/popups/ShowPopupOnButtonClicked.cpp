/*
 * Ties the button's clicks to the opening of the popup while the component is enabled.
 */
#include "core/presentation/popups/ShowPopupOnButtonClicked.h"

#include "engine/TypeBuilder.h"
#include "engine/ui/Button.h"

namespace Morvane::Core {

REGISTER_TYPE(ShowPopupOnButtonClicked);

void ShowPopupOnButtonClicked::Describe(Engine::TypeBuilder<ShowPopupOnButtonClicked>& type)
{
    type.Base<BasePopupOpener>().Field("_button", &ShowPopupOnButtonClicked::_button);
}

void ShowPopupOnButtonClicked::OnEnabled()
{
    if (!GetPopupScene()) // it comes with a pack that is still to be loaded
        return _button->SetInteractable(false);
    // Bound to the enabled phase, so there is no matching removal in an `OnDisabled` here.
    _button->Clicked.Add(WhileEnabled(this), &ShowPopupOnButtonClicked::OnButtonClicked);
}

}
