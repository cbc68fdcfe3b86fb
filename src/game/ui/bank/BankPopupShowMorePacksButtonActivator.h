#pragma once

#include "core/presentation/presenters/BaseActivityPresenter.h"
#include "game/ui/bank/BankPacksConfigurator.h"

namespace Morvane::Game {

/// Is there while the bank has more packs than its layout has room for.
class BankPopupShowMorePacksButtonActivator final : public Core::BaseActivityPresenter<BankPacksConfigurator> {
private:
    bool CanActivate() const override
    {
        return GetSourceModel()->GetLayout().GetFullSquare() < GetSourceModel()->GetRequiredSquare();
    }
};

}
