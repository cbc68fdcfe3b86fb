#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInjectable.h"
#include "match3/rules/IMoveWeights.h"

#include <initializer_list>
#include <optional>
#include <span>
#include <vector>

namespace Morvane::Match3 {

class CellComponent;
class ChipTag;
class GridSystem;
class ICombinationSystem;
class IGoalDemand;
class IPlannedImpactsWeight;
class MatchSystem;

/// Judges moves by all that they would hit, from a forecast that leaves the board alone.
class MoveWeightCalculator final : public Core::BaseBehaviour, public Core::IInjectable, public IMoveWeights {
public:
    static void Describe(Engine::TypeBuilder<MoveWeightCalculator>& type);

    void ForgetBoard() override { _board = {}; }
    float CalculateMatchingMove(Engine::Ref<ChipComponent> source, Engine::Ref<ChipComponent> target,
        const MatchPositions& sourceMatch, const MatchPositions& targetMatch) override;
    float CalculateCombinationMove(Engine::Ref<ChipComponent> source, Engine::Ref<ChipComponent> target) override;
    float CalculateActivationMove(ChipActivator& activator) override;

private:
    /// What the moves of one listing have in common.
    struct BoardFacts {
        std::vector<std::optional<float>> HitWeights; ///< by the cell's index: what its outer chip is worth
        std::optional<const ChipTag*> SoughtTag; ///< what the goal collects; null when no chip has it
    };
    using Chips = std::span<const Engine::Ref<ChipComponent>>;

    void InjectDependencies(Core::DependencyContainer& container) override;

    float CalculateHits(const MatchPositions& sourceMatch, const MatchPositions& targetMatch) const;
    /// For a move that does not touch what the goal collects, as long as there is some of it on the board.
    float CalculateDistanceToRequiredWeight(
        Chips moved, std::initializer_list<std::span<const Engine::Vector2Int>> matches = {}) const;
    const ChipTag* FindSoughtTag() const;
    /// The impacts reach so many chips of the cell, from the outside in.
    float GetHitWeight(const CellComponent& cell, int hitChips) const;

    float _distanceToRequiredChipWeight = 3;

    Engine::Ref<MatchSystem> _matchSystem;
    Engine::Ref<GridSystem> _gridSystem;
    Engine::Ref<ICombinationSystem> _combinationSystem;
    Engine::Ref<IGoalDemand> _goals;
    Engine::Ref<IPlannedImpactsWeight> _planned;

    mutable BoardFacts _board; ///< found when first asked for
};

}
