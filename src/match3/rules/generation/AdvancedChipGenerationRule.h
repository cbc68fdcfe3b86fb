#pragma once

#include "core/app/di/IInitable.h"
#include "core/app/di/IInjectable.h"
#include "engine/Asset.h"
#include "engine/Curve.h"
#include "match3/board/chip/ChipTagSet.h"
#include "match3/rules/generation/ChipGenerationRuleBase.h"
#include "match3/rules/generation/ChipWeights.h"

namespace Morvane::Match3 {

class ChipTagContainer;
class GridSystem;
class IGoalDemand;
class SwapSystem;

/// Brings chips that a goal collects, now and then: never more than the goals still need, and rather far from others
/// of their kind.
class AdvancedChipGenerationRule final : public ChipGenerationRuleBase,
                                         public Core::IInjectable,
                                         public Core::IInitable {
public:
    void OnLevelBuilt() override;
    ChipTemplate ApplyRule(CellComponent& cell, const ForbiddenChipTags& notAllowed) override;
    void EnableReducedMatchesMode() override { _isReducedMatchesModeEnabled = true; }

    void Sync(Core::State& state) override;

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void Init() override;

    void OnSwapsFinished() { ++_chipsSwapped; }
    float CalculateShortestDistanceToSimilarChip(const CellComponent& cell) const;

    int _maxChipsToGenerate = 0;
    int _turnsToGenerateForSure = 0;
    ChipTagSet::Tag _validationChipTag;
    Engine::Curve _baseProbabilityCurve { { { 0, 0 }, { 10, 1 } } }; ///< by the number of such chips on the board
    Engine::Curve _distanceProbabilityCurve { { { 0, 0 }, { 15, 1 } } }; ///< by the distance to the nearest one
    ChipWeights _chipPrefabs;

    Engine::Ref<IGoalDemand> _goals;
    Engine::Ref<GridSystem> _gridSystem;
    Engine::Ref<SwapSystem> _swapSystem;
    Engine::AssetRef<ChipTagContainer> _chipTagContainer;
    Engine::AssetRef<LevelBuilderOriginsFactory> _origins;

    int _chipsSwapped = 0; ///< since the rule gave its last chip
    int _totalChipsToGenerate = 0; ///< what the goals still leave to it
    bool _isReducedMatchesModeEnabled = false;
};

}
