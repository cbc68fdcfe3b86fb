/*
 * Builds the arguments of the bank popup from the content and layout set on this component, a new
 * object for each call of GetPopupArgs, and leaves the rest to the base class.
 */
#include "game/ui/bank/ShowBankPopupOnButtonClicked.h"

#include "engine/TypeBuilder.h"

namespace Morvane::Game {

REGISTER_TYPE(ShowBankPopupOnButtonClicked);

void ShowBankPopupOnButtonClicked::Describe(Engine::TypeBuilder<ShowBankPopupOnButtonClicked>& type)
{
    type.Base<ShowPopupOnButtonClicked>()
        .Field("_content", &ShowBankPopupOnButtonClicked::_content)
        .Field("_layout", &ShowBankPopupOnButtonClicked::_layout);
}

Core::PopupSystem::PopupArgs ShowBankPopupOnButtonClicked::GetPopupArgs()
{
    const auto args = std::make_shared<BankPopup::Args>();
    args->Content = _content;
    args->Layout = _layout;
    return args;
}

}
