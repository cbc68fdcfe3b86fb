/*
 * Finds matches on the board and sees them through to their consumption. Cells that come to rest
 * are collected and examined in the late update; a match found there gets a processor, which
 * blocks its chips and waits for the timeout. A swap by the player takes the same path through
 * ProcessMatch, but is consumed without the wait. The colours come from the tags of the chips, as
 * sets of bits, and the rules decide on the shapes. The system counts as stable while neither
 * processors nor rested cells are pending.
 */
#include "match3/rules/matching/MatchSystem.h"

#include "core/app/di/DependencyContainer.h"
#include "core/app/di/Instantiator.h"
#include "core/util/ListUtils.h"
#include "engine/Clock.h"
#include "engine/TypeBuilder.h"
#include "match3/board/BoardLateOrder.h"
#include "match3/board/GridSystem.h"
#include "match3/board/GridZoneSystem.h"
#include "match3/board/Match3Ids.h"
#include "match3/board/cell/CellComponent.h"
#include "match3/board/chip/BlockReason.h"
#include "match3/board/chip/ChipComponent.h"
#include "match3/board/chip/ChipStatusController.h"
#include "match3/board/chip/ChipTagsComponent.h"
#include "match3/board/impact/IHapticSystem.h"
#include "match3/board/impact/ImpactSystem.h"
#include "match3/board/impact/ImpactType.h"
#include "match3/board/stabilization/FieldStabilizationSystem.h"
#include "match3/board/start/IGridAnimator.h"
#include "match3/rules/matching/Match.h"
#include "match3/rules/matching/MatchCreationAsset.h"
#include "match3/rules/matching/MatchProbe.h"
#include "match3/rules/matching/MatchProcessor.h"

#include <algorithm>
#include <bit>

namespace Morvane::Match3 {

REGISTER_TYPE(MatchSystem);

void MatchSystem::Describe(Engine::TypeBuilder<MatchSystem>& type)
{
    type.Field("_rules", &MatchSystem::_rules)
        .Field("_defaultImpactType", &MatchSystem::_defaultImpactType)
        .Field("_specialImpactTypes", &MatchSystem::_specialImpactTypes)
        .Field("_neighbourImpactTransformTable", &MatchSystem::_neighbourImpactTransformTable)
        .Field("_matchImpact", &MatchSystem::_matchImpact)
        .Field("_matchTimeout", &MatchSystem::_matchTimeout)
        .Field("commonMatchHapticType", &MatchSystem::_commonMatchHapticType)
        .Field("specialMatchHapticType", &MatchSystem::_specialMatchHapticType)
        .Field("_stabilizationOrder", &MatchSystem::_stabilizationOrder)
        .Field("_matchBlockReason", &MatchSystem::_matchBlockReason)
        .LateOrder(int(BoardLateOrder::Match));
}

void MatchSystem::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(
        _gridSystem, _gridZoneSystem, _impactSystem, _fieldStabilizationSystem, _gridAnimator, _instantiator);
    // May be missing, which is why CallHaptic tests for it.
    _hapticSystem = container.ResolveOptional<IHapticSystem>();
    _colors.SetTags(container.ResolveList<ChipTag>(Match3Ids::ColorChipTags));
}

void MatchSystem::Init()
{
    // The tags are set in the order of the table's keys, so that the number of a bit is also the
    // index of its entry. GetImpactType relies on that.
    _specialImpactTags.SetTags(_specialImpactTypes.GetKeys());
    _fieldStabilizationSystem->AddDestabilizer(*this);
    _fieldStabilizationSystem->AddStabilizationHandler({ this, &MatchSystem::UpdateStability }, _stabilizationOrder);
    _gridAnimator->Shown.Add(this, &MatchSystem::ConsumeReadyMatches);
    _gridZoneSystem->ChangedZone.Add(this, &MatchSystem::OnZoneChanged);
}

void MatchSystem::Dispose()
{
    // The reference is empty if the dependencies were not injected before the disposal.
    if (_fieldStabilizationSystem)
        _fieldStabilizationSystem->RemoveDestabilizer(*this);
    _processors.clear();
    _restedCells.clear();
    Stabilized.Clear();
    Destabilized.Clear();
    MatchPerformed.Clear();
    MatchStartConsume.Clear();
    MatchEndConsume.Clear();
    // With this reset, the first update after a new start reports stability afresh.
    _isStable = false;
}

// A cell may report its rest through both events; OnCellRested lists it once all the same.
void MatchSystem::OnEnabled()
{
    for (const auto& cell : _gridSystem->GetCells()) {
        cell->MovementFinished.Add(MovementHandlerType::Matching, WhileEnabled(this), &MatchSystem::OnCellRested);
        cell->StabilizedConcrete.Add(WhileEnabled(this), &MatchSystem::OnCellRested);
    }
}

// The order matters: a match found in this frame is not advanced before the next one, and
// stability is judged last, when both lists are up to date.
void MatchSystem::OnLateUpdate()
{
    AdvanceProcessors();
    ExamineRestedCells();
    UpdateStability();
}

void MatchSystem::CallHaptic(const Engine::AssetRef<HapticType>& type) const
{
    if (_hapticSystem)
        _hapticSystem->CallHaptic(type);
}

// Colours

ColorSet MatchSystem::GetColors(const ChipComponent& chip) const
{
    ColorSet colors = 0;
    // Joins the colours of the chip with those of its children, down to the first that does not
    // show. Bits 01 outside and 10 in a visible child give 11.
    for (const auto* each = &chip; each; each = each->IsChildVisible() ? each->GetChild().Get() : nullptr)
        colors |= _colors.Find(each->GetTags().GetTotalTags());
    return colors;
}

bool MatchSystem::IsMatchable(Engine::Ref<ChipComponent> first, Engine::Ref<ChipComponent> second) const
{
    // Not symmetric: the first colour of the one chip is looked for among all colours of the
    // other. If A comes first in a chip of A and B, it does not match a chip of B alone, but that
    // chip matches it.
    return first && second && GetFirstColor(GetColors(*first)) & GetColors(*second);
}

Engine::Ref<ChipTag> MatchSystem::FindColorChipTag(Engine::Ref<ChipComponent> chip) const
{
    const auto color = chip ? GetFirstColor(GetColors(*chip)) : 0;
    // The place of the bit is the index of the tag: 100 has two trailing zeros and leads to the
    // tag at index 2. An empty set has no such place and gives null.
    return color ? chip->GetTags().Find(*_colors.GetTags()[size_t(std::countr_zero(color))], NestedChips::Visible)
                 : nullptr;
}

ColorSet MatchSystem::ReadMatchableColors(const CellComponent& cell) const
{
    // An unstable cell, a chip that is consumed or blocked, and a chip on the move count as having
    // no colour, so that no match runs through them.
    const auto* chip = cell.IsStable() ? FindPivot(cell) : nullptr;
    return chip && !chip->Movement.IsMoving() ? GetColors(*chip) : 0;
}

// Finding

const ChipComponent* MatchSystem::FindPivot(const CellComponent& cell)
{
    // Chips of a pending match are blocked, and so cannot be the start of another one.
    const auto* chip = cell.GetChip().Get();
    return chip && !chip->Impacts.IsConsumed() && !chip->GetStatus().IsBlocked() ? chip : nullptr;
}

std::shared_ptr<Match> MatchSystem::FindMatch(const MatchField& field, const CellComponent& cell, MatchOrigin origin)
{
    const auto* chip = FindPivot(cell);
    const auto color = chip ? GetFirstColor(GetColors(*chip)) : 0;
    const auto found = _rules->FindMatch(field, cell.GetGridPosition(), color);
    // The pattern that was found decides through its asset which kind of match is made.
    return found ? found->Pattern->GetCreationAsset().CreateMatch(*this, *found, origin) : nullptr;
}

std::shared_ptr<Match> MatchSystem::FindMatch(Engine::Vector2Int position, GridArea area)
{
    const auto cell = _gridSystem->GetCell(position);
    // Reads a new field with each call, so that it takes in chips blocked since the last one.
    // ConsumeReadyMatches depends on this.
    return cell && cell->IsStable() ? FindMatch(MatchField(*this, area), *cell, MatchOrigin::Player) : nullptr;
}

std::shared_ptr<Match> MatchSystem::FindMatch(const std::function<bool(const Match&)>& isAccepted, GridArea area)
{
    // One field serves the whole search. The area limits what it covers, while the cells to start
    // from are those of the current zone in any case.
    const MatchField field(*this, area);
    for (const auto& cell : _gridSystem->GetCells(GridArea::CurrentZone))
        if (cell->IsStable())
            if (auto match = FindMatch(field, *cell, MatchOrigin::Player); match && isAccepted(*match))
                return match;
    return nullptr;
}

// The same test as in FindMatch, without creating a match.
bool MatchSystem::HasMatch(Engine::Vector2Int position, GridArea area) const
{
    const auto* cell = _gridSystem->GetCell(position).Get();
    const auto* chip = cell && cell->IsStable() ? FindPivot(*cell) : nullptr;
    return chip && _rules->FindMatch(MatchField(*this, area), position, GetFirstColor(GetColors(*chip)));
}

// Looser than HasMatch: a line of three alike chips is enough, even if they are moving or blocked.
// The position must have a cell.
bool MatchSystem::LooksLikeMatch(Engine::Vector2Int position, GridArea area) const
{
    const auto chip = _gridSystem->GetCell(position)->GetChip();
    const auto isAlike = [&](Engine::Vector2Int place) {
        const auto cell = _gridSystem->GetCell(place);
        return cell && IsMatchable(chip, cell->GetChip());
    };
    const auto isInLine = [&](Engine::Vector2Int step) {
        // Counts the chip itself and then goes both ways: two alike on the left and one on the
        // right make 1 + 2 + 1 = 4. Without a chip nothing is alike, and the length stays 1.
        int length = 1;
        for (const auto way : { step, step * -1 })
            for (auto place = position + way; isAlike(place); place = place + way)
                ++length;
        return length >= 3;
    };
    return isInLine({ 1, 0 }) || isInLine({ 0, 1 }) || HasMatch(position, area);
}

std::unique_ptr<IMatchProbe> MatchSystem::CreateProbe() { return std::make_unique<MatchProbe>(*this, *_rules); }

// Consuming

/// Two chips of one colour may be found in the same match.
std::function<void()> MatchSystem::PreprocessSwap(CellComponent& from, CellComponent& to)
{
    std::vector<std::shared_ptr<Match>> matches;
    // Covers the whole grid, not just the current zone.
    const MatchField field(*this, GridArea::Whole);
    for (const auto* cell : { &from, &to })
        if (auto match = FindMatch(field, *cell, MatchOrigin::Player)) {
            // The list holds one match at most at this point, so looking at the front is enough.
            if (!matches.empty() && match->Overlaps(*matches.front()))
                matches.front() = ChooseMatch(matches.front(), match);
            else
                matches.push_back(std::move(match));
        }
    // No function at all tells the caller that the swap makes no match.
    if (matches.empty())
        return nullptr;
    return [this, matches = std::move(matches)] {
        // Taken in first, so that nothing which one of them sets off hits the chips of the other
        std::vector<std::shared_ptr<MatchProcessor>> processors;
        for (const auto& match : matches)
            processors.push_back(ProcessMatch(match));
        // If both matches ran into the same pending processor, it is listed twice here. The first
        // pass takes it out of the pending ones and consumes it; the second finds nothing to erase
        // and passes it over.
        for (const auto& processor : processors)
            if (std::erase(_processors, processor) > 0) // else it has become one with another
                processor->Consume();
    };
}

/// The one of higher priority, then the larger one, and of equal ones the new one.
std::shared_ptr<Match> MatchSystem::ChooseMatch(
    const std::shared_ptr<Match>& pending, const std::shared_ptr<Match>& match)
{
    // Pairs compare by priority first: priority 2 with 3 cells beats priority 1 with 5 cells.
    const auto rank = [](const Match& each) { return std::pair(each.GetPriority(), each.GetPositions().size()); };
    return rank(*pending) > rank(*match) ? pending : match;
}

std::shared_ptr<MatchProcessor> MatchSystem::ProcessMatch(std::shared_ptr<Match> match)
{
    // Gathered before anything is changed, because the cancelling below erases from the list that
    // is searched here.
    std::vector<std::shared_ptr<MatchProcessor>> overlapping;
    for (const auto position : match->GetPositions())
        for (const auto& each : _processors)
            if (each->GetMatch() && each->GetMatch()->ContainsPosition(position) &&
                std::ranges::find(overlapping, each) == overlapping.end())
                overlapping.push_back(each);

    std::shared_ptr<MatchProcessor> processor;
    // With one overlap the better match stays in the same processor, and its timer starts again
    // even if that is the old one. With several, the new match replaces them all, whatever their
    // rank.
    if (overlapping.size() == 1) {
        processor = overlapping.front();
        processor->SetMatch(ChooseMatch(processor->GetMatch(), match));
    } else {
        for (const auto& each : overlapping) {
            each->Cancel();
            std::erase(_processors, each);
        }
        processor = std::make_shared<MatchProcessor>(*this, _matchTimeout, std::move(match));
        _processors.push_back(processor);
    }
    // Raised for the match that prevailed, which need not be the one passed in.
    MatchPerformed.Raise(*processor->GetMatch());
    return processor;
}

// Returns a reference into the table or to the default, since PlanImpacts keeps the address.
const ImpactTypeRef& MatchSystem::GetImpactType(const CellComponent& cell) const
{
    const auto* chip = cell.GetChip().Get();
    const auto special = chip ? _specialImpactTags.Find(chip->GetTags().GetTotalTags()) : 0;
    return special ? _specialImpactTypes.GetAt(size_t(std::countr_zero(special))).second : _defaultImpactType;
}

void MatchSystem::PlanImpacts(const Positions& positions, std::vector<MatchImpact>& impacts) const
{
    // The list may already hold impacts from elsewhere; those stay out of the spreading below.
    const size_t first = impacts.size();
    for (const auto position : positions) {
        auto& cell = *_gridSystem->GetCell(position);
        impacts.push_back({ &cell, &GetImpactType(cell) });
    }
    // Marks where the cells of the match end. Neighbours are added behind it and do not spread any
    // further.
    const size_t end = impacts.size();
    const auto zone = _gridSystem->GetBounds(GridArea::CurrentZone);
    // Searches the added neighbours only. A cell between two of the match is hit once, with the
    // type from the first of them, but a cell of the match can be hit a second time as the
    // neighbour of another.
    const auto isPlanned = [&](const CellComponent* cell) {
        return std::ranges::find(impacts.begin() + ptrdiff_t(end), impacts.end(), cell, &MatchImpact::Cell) !=
            impacts.end();
    };
    // Goes by index, as adding to the vector may move its elements.
    for (size_t i = first; i < end; ++i)
        if (const auto* type = _neighbourImpactTransformTable.Find(*impacts[i].Type))
            for (const auto direction : { Direction::Down, Direction::Left, Direction::Right, Direction::Up })
                if (auto* neighbour = impacts[i].Cell->GetCellNearby(direction).Get();
                    neighbour && neighbour->IsInRect(zone) && !isPlanned(neighbour))
                    impacts.push_back({ neighbour, type });
}

std::vector<std::shared_ptr<Impact>> MatchSystem::ScheduleImpacts(const Positions& positions)
{
    std::vector<MatchImpact> planned;
    PlanImpacts(positions, planned);
    std::vector<std::shared_ptr<Impact>> impacts;
    impacts.reserve(planned.size());
    // Keeps the order of the plan, with the cells of the match before their neighbours. The
    // processor performs the impacts in this order.
    for (const auto& [cell, type] : planned)
        impacts.push_back(_impactSystem->ScheduleImpact(*cell, _matchImpact, *type));
    return impacts;
}

// Matches that the board makes by itself

void MatchSystem::OnCellRested(CellComponent& cell) { Core::ListUtils::AddUnique(_restedCells, Engine::Ref(cell)); }

void MatchSystem::OnZoneChanged()
{
    if (!_gridZoneSystem->IsInPreview())
        ConsumeReadyMatches();
}

/// The chips of each match are blocked at once, so that its other cells find nothing.
void MatchSystem::ConsumeReadyMatches()
{
    for (const auto& cell : _gridSystem->GetCells(GridArea::CurrentZone))
        if (auto match = FindMatch(cell->GetGridPosition(), GridArea::CurrentZone))
            ProcessMatch(std::move(match));
}

/// One match is consumed in a frame; those behind it wait.
void MatchSystem::AdvanceProcessors()
{
    for (const auto& processor : _processors) {
        processor->Advance(Engine::Clock::GetDelta());
        if (!processor->CanConsume())
            continue;
        // A copy, because consuming may change the list and leave the loop's reference dangling.
        // Returning right after the erasure keeps the loop from going on over a changed list.
        const auto due = processor;
        due->Consume();
        std::erase(_processors, due);
        return;
    }
}

void MatchSystem::ExamineRestedCells()
{
    if (_gridAnimator->IsHidden())
        _restedCells.clear(); // no view could show their matches
    if (_restedCells.empty())
        return;
    MatchField field(*this, GridArea::CurrentZone);
    // Taken out as a whole, so that cells which come to rest during the loop are collected for the
    // next frame.
    for (const auto& cell : std::exchange(_restedCells, {})) {
        // Such a cell is dropped, not put back; it is examined again once it reports another rest.
        if (!cell || !cell->IsStable() || cell->IsEmpty() || cell->GetChip()->Movement.IsMoving())
            continue;
        if (auto match = FindMatch(field, *cell, MatchOrigin::Cascade)) {
            ProcessMatch(std::move(match));
            // Processing has just blocked chips, so the colours the field has read no longer hold
            // for the cells still to come.
            field.Forget();
        }
    }
}

void MatchSystem::UpdateStability()
{
    const bool isStable = _processors.empty() && _restedCells.empty();
    // Stores the new state and compares it with the old one in a single step, so listeners are
    // told of changes alone and not in every frame.
    if (std::exchange(_isStable, isStable) != isStable)
        isStable ? TellStabilized() : TellDestabilized();
}

}
