/*
 * Passes its two configs to the bank popup when the SwitchConfig operation is called. A config
 * left empty keeps the one that the popup has at present.
 */
#include "game/ui/bank/BankSwitchConfigurationButton.h"

#include "core/app/di/DependencyContainer.h"
#include "engine/TypeBuilder.h"

namespace Morvane::Game {

REGISTER_TYPE(BankSwitchConfigurationButton);

void BankSwitchConfigurationButton::Describe(Engine::TypeBuilder<BankSwitchConfigurationButton>& type)
{
    type.Field("_bankContentConfig", &BankSwitchConfigurationButton::_bankContentConfig)
        .Field("_bankLayoutConfig", &BankSwitchConfigurationButton::_bankLayoutConfig)
        .Operation("SwitchConfig", &BankSwitchConfigurationButton::SwitchConfig);
}

void BankSwitchConfigurationButton::InjectDependencies(Core::DependencyContainer& container)
{
    // Resolved by the base type, while SwitchConfig needs ShowPacks, which only a BankPopup
    // offers.
    _popup = dynamic_cast<BankPopup*>(container.Resolve<Core::Popup>().Get());
}

}
