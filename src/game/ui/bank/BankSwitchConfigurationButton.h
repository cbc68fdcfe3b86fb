#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInjectable.h"
#include "game/ui/bank/BankPopup.h"

namespace Morvane::Game {

/// Lets the bank it stands in show other packs, or the same ones in another way.
class BankSwitchConfigurationButton final : public Core::BaseBehaviour, public Core::IInjectable {
public:
    static void Describe(Engine::TypeBuilder<BankSwitchConfigurationButton>& type);

    void SwitchConfig() { _popup->ShowPacks(_bankContentConfig, _bankLayoutConfig); }

private:
    void InjectDependencies(Core::DependencyContainer& container) override;

    BankPopup::Content _bankContentConfig;
    BankPopup::Layout _bankLayoutConfig;

    Engine::Ref<BankPopup> _popup;
};

}
