/*
 * Decides for a cell whether to give a chip of the validation tag, or null to give none.
 * OnLevelBuilt sets how many chips the rule may give in total, and ApplyRule checks that budget
 * and the number on the board before it draws a chip and a roll. The roll must pass a chance that
 * depends on the distance to the nearest similar chip and, until enough swaps have finished, one
 * that depends on how many such chips exist. A chip that is given lowers the budget and restarts
 * the count of swaps.
 */
#include "match3/rules/generation/AdvancedChipGenerationRule.h"

#include "core/app/di/DependencyContainer.h"
#include "core/state/State.h"
#include "core/util/ICustomRandom.h"
#include "engine/Float.h"
#include "engine/Log.h"
#include "engine/Transform.h"
#include "engine/TypeBuilder.h"
#include "match3/board/GridSystem.h"
#include "match3/board/cell/CellComponent.h"
#include "match3/board/chip/ChipComponent.h"
#include "match3/board/chip/ChipTagContainer.h"
#include "match3/board/chip/ChipTagSynchronizer.h"
#include "match3/board/chip/ChipTagsComponent.h"
#include "match3/board/moving/SwapSystem.h"
#include "match3/levels/LevelBuilderOriginsFactory.h"
#include "match3/rules/IGoalDemand.h"

#include <algorithm>
#include <limits>

namespace Morvane::Match3 {

REGISTER_TYPE(AdvancedChipGenerationRule);

void AdvancedChipGenerationRule::InjectDependencies(Core::DependencyContainer& container)
{
    // Optional, since a level may have no goals; OnLevelBuilt then sets no limit.
    _goals = container.ResolveOptional<IGoalDemand>();
    container.Resolve(_gridSystem, _swapSystem, _chipTagContainer, _origins);
}

void AdvancedChipGenerationRule::Init()
{
    _swapSystem->SwapsFinished.Add(this, &AdvancedChipGenerationRule::OnSwapsFinished);
}

void AdvancedChipGenerationRule::Sync(Core::State& state)
{
    ChipTagSynchronizer tags(_chipTagContainer);
    ChipWeightsLayout chips(_chipPrefabs, *_origins);
    state.Sync("maxChipsToGenerate", _maxChipsToGenerate);
    state.Sync("turnsToGenerateForSure", _turnsToGenerateForSure);
    state.Sync("validationChipTag", _validationChipTag, tags);
    state.Sync("baseProbabilityCurve", _baseProbabilityCurve);
    state.Sync("distanceProbabilityCurve", _distanceProbabilityCurve);
    state.Sync("chipPrefabs", chips);
}

void AdvancedChipGenerationRule::OnLevelBuilt()
{
    // A goal of 10 with 4 such chips already placed leaves 6 to give; a goal of 3 with 5 placed
    // logs a warning and leaves 0, which makes ApplyRule refuse. If nothing is required, the
    // budget is practically unlimited.
    const int required = _goals && _validationChipTag ? _goals->GetRequiredCount(*_validationChipTag) : 0;
    if (required == 0) {
        _totalChipsToGenerate = std::numeric_limits<int>::max();
        return;
    }
    const int existing = _gridSystem->GetCurrentAmount(*_validationChipTag, GridArea::Whole);
    if (required < existing)
        Engine::Log::Warning("Predefined goal chips more than required by the goal", this);
    _totalChipsToGenerate = std::max(required - existing, 0);
}

/// Both draws are made whenever the board has room for one more, whatever comes of them.
ChipGenerationRuleBase::ChipTemplate AdvancedChipGenerationRule::ApplyRule(
    CellComponent& cell, const ForbiddenChipTags& notAllowed)
{
    if (_isReducedMatchesModeEnabled || _totalChipsToGenerate < 1 || !_validationChipTag ||
        std::ranges::find(notAllowed, Engine::Ref<ChipTag>(_validationChipTag)) != notAllowed.end())
        return nullptr;
    const int existing = _gridSystem->GetCurrentAmount(*_validationChipTag);
    if (existing >= _maxChipsToGenerate)
        return nullptr;

    // Drawn before the outcome is known, and before the roll. Both use the random source of the
    // cell, so moving this behind a refusal or swapping the order would change the results that
    // follow.
    const auto chip = DrawChip(_chipPrefabs, cell.GetRandom());
    const float distance = CalculateShortestDistanceToSimilarChip(cell);
    const float roll = float(cell.GetRandom().Next(0, 100)) / 100;
    // A roll equal to the chance still passes: 0.4 lets 0.40 through and refuses 0.41.
    if (std::clamp(_distanceProbabilityCurve.Evaluate(distance), 0.f, 1.f) < roll)
        return nullptr;
    // The same roll is tested again, so the smaller chance decides: 0.6 by distance and 0.3 by
    // number refuse a roll of 0.45. With 3 turns, this test applies after 0 to 2 finished swaps
    // and is dropped from the third on; the distance test above remains.
    if (_chipsSwapped < _turnsToGenerateForSure) {
        const float probability = std::clamp(_baseProbabilityCurve.Evaluate(float(existing)), 0.f, 1.f);
        if (probability <= roll && !Engine::IsApproximately(probability, roll))
            return nullptr;
    }
    _chipsSwapped = 0;
    --_totalChipsToGenerate;
    return chip;
}

float AdvancedChipGenerationRule::CalculateShortestDistanceToSimilarChip(const CellComponent& cell) const
{
    // Also the answer when no similar chip lies on top in the current zone, so the distance curve
    // has to give a sensible chance this far out.
    float shortest = 1000;
    for (const auto& other : _gridSystem->GetCells(GridArea::CurrentZone))
        if (const auto chip = other->GetTopChip(); chip && chip->GetTags().Has(*_validationChipTag))
            shortest =
                std::min(shortest, (cell.GetTransform().GetPosition() - other->GetTransform().GetPosition()).Length());
    return shortest;
}

}
