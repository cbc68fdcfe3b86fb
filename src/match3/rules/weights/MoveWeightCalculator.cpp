/*
 * Gives a weight to a matching, combining or activating move. Each kind has its own main term, and
 * all of them add the one from CalculateDistanceToRequiredWeight. For a match, CalculateHits plans
 * the impacts of both sides, gathers them by cell, forecasts how many chips are hit there and adds
 * up their criteria. The sought tag and the weights of single hits are kept in _board, so they
 * hold for one state of the board and its goals, and _board must be emptied before that state
 * changes.
 */
#include "match3/rules/weights/MoveWeightCalculator.h"

#include "core/app/di/DependencyContainer.h"
#include "engine/TypeBuilder.h"
#include "match3/board/GridSystem.h"
#include "match3/board/cell/CellComponent.h"
#include "match3/board/chip/ChipActivator.h"
#include "match3/board/chip/ChipComponent.h"
#include "match3/board/chip/ChipTagsComponent.h"
#include "match3/board/impact/ImpactForecast.h"
#include "match3/board/impact/ImpactType.h"
#include "match3/rules/IGoalDemand.h"
#include "match3/rules/IMatchProbe.h"
#include "match3/rules/IPlannedImpactsWeight.h"
#include "match3/rules/IWeightCriterion.h"
#include "match3/rules/matching/MatchSystem.h"
#include "match3/rules/weights/DefaultChipMoveWeightCriterion.h"
#include "match3/specials/ICombinationSystem.h"

#include <algorithm>
#include <array>
#include <utility>

namespace Morvane::Match3 {

REGISTER_TYPE(MoveWeightCalculator);

namespace {

    /// Most neighbours of a match take no notice of it, so there is nothing to forecast.
    bool MayHit(const CellComponent& cell, const ImpactType& type)
    {
        // Only the chip that the cell itself holds is asked, not its children.
        const auto* chip = cell.GetChip().Get();
        return chip && chip->Impacts.Accepts(type);
    }

    float CalculateHitWeight(const CellComponent& cell, int hitChips)
    {
        float weight = 0;
        // Walks from the cell's chip down through its children, one step for each hit. There must
        // be at least hitChips of them, as the chip is used without a null check.
        for (auto* chip = cell.GetChip().Get(); hitChips > 0; --hitChips, chip = chip->GetChild().Get())
            if (const auto criterion = chip->GetObject().Get<DefaultChipMoveWeightCriterion>())
                weight += criterion->CalculateWeight();
        // The cell's own criteria count once, however many of its chips are hit.
        for (const auto& criterion : cell.GetMoveWeightCriteria())
            if (criterion)
                weight += criterion->CalculateWeight();
        return weight;
    }

}

void MoveWeightCalculator::Describe(Engine::TypeBuilder<MoveWeightCalculator>& type)
{
    type.Field("_distanceToRequiredChipWeight", &MoveWeightCalculator::_distanceToRequiredChipWeight);
}

void MoveWeightCalculator::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_matchSystem, _gridSystem, _combinationSystem);
    _goals = container.ResolveOptional<IGoalDemand>();
    _planned = container.ResolveOptional<IPlannedImpactsWeight>();
}

float MoveWeightCalculator::CalculateMatchingMove(Engine::Ref<ChipComponent> source, Engine::Ref<ChipComponent> target,
    const MatchPositions& sourceMatch, const MatchPositions& targetMatch)
{
    const std::array moved { source, target };
    return CalculateHits(sourceMatch, targetMatch) +
        CalculateDistanceToRequiredWeight(moved, { sourceMatch, targetMatch });
}

float MoveWeightCalculator::CalculateHits(const MatchPositions& sourceMatch, const MatchPositions& targetMatch) const
{
    std::vector<MatchImpact> planned;
    planned.reserve(32);
    // Both sides go into one list, so a cell reached by both matches is found there twice and can
    // be weighed as one. A side without a match adds nothing.
    for (const auto* match : { &sourceMatch, &targetMatch })
        if (!match->empty())
            _matchSystem->PlanImpacts(*match, planned);
    // This needs the complete plan, so it must run before the loop below starts to clear the
    // cells.
    float weight = _planned ? _planned->CalculateWeight(planned) : 0;

    // Cell by cell, in the order in which they are reached
    for (auto first = planned.begin(); first != planned.end(); ++first) {
        const auto* cell = first->Cell;
        // A refused impact is passed over without marking its cell, so a later impact of an
        // accepted type can still start the count for that cell.
        if (!cell || !MayHit(*cell, **first->Type))
            continue;
        ImpactForecast forecast(*cell);
        int hitChips = 0;
        for (auto impact = first; impact != planned.end(); ++impact)
            if (impact->Cell == cell) {
                // Counts chips from the top down without gaps. A hit at depth 0 makes the count 1,
                // and then only one at depth 1 makes it 2; another at depth 0, or one at depth 2,
                // adds nothing.
                forecast.Follow(_matchSystem->GetMatchImpact(), **impact->Type,
                    [&](const ChipImpactInfo& info) { hitChips += info.ImpactValue < 0 && info.Depth == hitChips; });
                // Marks the impact as done, so that the outer loop does not weigh the same cell
                // again.
                impact->Cell = nullptr;
            }
        weight += GetHitWeight(*cell, hitChips);
    }
    return weight;
}

float MoveWeightCalculator::CalculateCombinationMove(
    Engine::Ref<ChipComponent> source, Engine::Ref<ChipComponent> target)
{
    const std::array moved { source, target };
    return float(_combinationSystem->GetCombinationWeight(source, target)) + CalculateDistanceToRequiredWeight(moved);
}

float MoveWeightCalculator::CalculateActivationMove(ChipActivator& activator)
{
    const std::array activated { activator.GetChip() };
    return CalculateDistanceToRequiredWeight(activated) + float(activator.GetActivationWeight());
}

float MoveWeightCalculator::CalculateDistanceToRequiredWeight(
    Chips moved, std::initializer_list<std::span<const Engine::Vector2Int>> matches) const
{
    // An empty SoughtTag means that nobody has looked yet, while a null pointer inside it is a
    // remembered answer: there is nothing to seek.
    if (!_board.SoughtTag)
        _board.SoughtTag = FindSoughtTag();
    const auto* tag = *_board.SoughtTag;
    if (!tag)
        return 0;
    const auto isSought = [&](const auto& chip) { return chip && chip->GetTags().Has(*tag); };
    const auto holdsSought = [&](auto position) { return isSought(_gridSystem->GetCell(position)->GetChip()); };
    const bool isTouched = std::ranges::any_of(moved, isSought) ||
        std::ranges::any_of(matches, [&](auto match) { return std::ranges::any_of(match, holdsSought); });
    // No distance is measured: the weight is added in full when neither a moved chip nor a matched
    // cell holds the tag, and not at all otherwise.
    return isTouched ? 0 : _distanceToRequiredChipWeight;
}

const ChipTag* MoveWeightCalculator::FindSoughtTag() const
{
    const auto tag = _goals ? _goals->GetCollectedTag() : nullptr;
    const auto hasTag = [&tag](const auto& cell) {
        const auto* chip = cell->GetChip().Get();
        return chip && chip->GetTags().Has(*tag);
    };
    // A tag that no chip in the current zone carries counts as none; otherwise every move would
    // get the same extra weight. The check for a tag must come first, because hasTag dereferences
    // it.
    return tag && std::ranges::any_of(_gridSystem->GetCells(GridArea::CurrentZone), hasTag) ? tag.Get() : nullptr;
}

float MoveWeightCalculator::GetHitWeight(const CellComponent& cell, int hitChips) const
{
    // Only the weight of a single hit is kept; no hit is worth 0, and deeper hits are calculated
    // anew each time.
    if (hitChips != 1)
        return hitChips == 0 ? 0 : CalculateHitWeight(cell, hitChips);
    // Once the size fits, this changes nothing and the weights found so far stay.
    _board.HitWeights.resize(size_t(_gridSystem->GetWidth() * _gridSystem->GetHeight()));
    auto& weight = _board.HitWeights[_gridSystem->GetIndex(cell.GetGridPosition())];
    if (!weight)
        weight = CalculateHitWeight(cell, 1);
    return *weight;
}

}
