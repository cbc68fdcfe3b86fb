/*
 * Finishes a step when the system that belongs to the chosen booster reports a completed strike.
 * The system is picked during injection, and entering the step only subscribes to it.
 */
#include "game/progression/tutorial/WaitForBoosterStrikeCompleted.h"

#include "core/app/di/DependencyContainer.h"
#include "engine/TypeBuilder.h"
#include "match3/specials/boosters/BaseBoosterSystem.h"

namespace Morvane::Game {

REGISTER_TYPE(WaitForBoosterStrikeCompleted);

void WaitForBoosterStrikeCompleted::Describe(Engine::TypeBuilder<WaitForBoosterStrikeCompleted>& type)
{
    type.Field("booster", &WaitForBoosterStrikeCompleted::_booster);
}

void WaitForBoosterStrikeCompleted::InjectDependencies(Core::DependencyContainer& container)
{
    // Compares with _booster, so that field must be filled in before the injection. If several
    // systems matched, the last would be taken.
    for (const auto& system : container.ResolveList<Match3::BaseBoosterSystem>())
        if (system->GetInventoryItem() == _booster)
            _boosterSystem = system;
}

void WaitForBoosterStrikeCompleted::OnEnter()
{
    _boosterSystem->StrikeCompleted.Add(WhileEntered(this), &WaitForBoosterStrikeCompleted::Finish);
}

}
