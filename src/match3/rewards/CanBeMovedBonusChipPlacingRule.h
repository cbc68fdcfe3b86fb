#pragma once

#include "core/app/di/IInjectable.h"
#include "match3/specials/boosters/BaseChipBoosterPlacingRule.h"

namespace Morvane::Match3 {

class ICombinationSystem;
class MovesSystem;

/// Puts a chip only where the player could combine it with one beside it at once.
class CanBeMovedBonusChipPlacingRule final : public BaseChipBoosterPlacingRule, public Core::IInjectable {
public:
    bool CanBePlaced(const ChipComponent& chip, const CellComponent& cell) const override;

private:
    void InjectDependencies(Core::DependencyContainer& container) override;

    Engine::Ref<MovesSystem> _movesSystem;
    Engine::Ref<ICombinationSystem> _combinationSystem;
};

}
