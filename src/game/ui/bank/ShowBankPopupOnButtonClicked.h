#pragma once

#include "core/presentation/popups/ShowPopupOnButtonClicked.h"
#include "game/ui/bank/BankPopup.h"

namespace Morvane::Game {

/// Opens the bank with certain packs, or in a certain layout.
class ShowBankPopupOnButtonClicked final : public Core::ShowPopupOnButtonClicked {
public:
    static void Describe(Engine::TypeBuilder<ShowBankPopupOnButtonClicked>& type);

private:
    Core::PopupSystem::PopupArgs GetPopupArgs() override;

    BankPopup::Content _content;
    BankPopup::Layout _layout;
};

}
