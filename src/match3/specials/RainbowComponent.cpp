/*
 * Runs a rainbow chip: it picks a colour found on the board and hits the chips that carry it.
 * Planned impacts show what would be hit, but at activation they are cancelled and the chips
 * searched anew. Two routines then work side by side: SearchColorChips adds cells to
 * _waitingCells, and SpawnRays sends a ray to them one by one. When the search is over and the
 * last ray has landed, the impacts are performed and the hold on the impact's end is released. The
 * registry shared by rainbows keeps their colours apart.
 */
#include "match3/specials/RainbowComponent.h"

#include "core/app/controls/GameControlsSystem.h"
#include "core/app/di/DependencyContainer.h"
#include "core/util/ICustomRandom.h"
#include "core/util/ListUtils.h"
#include "engine/TypeBuilder.h"
#include "match3/board/GridSystem.h"
#include "match3/board/Match3Ids.h"
#include "match3/board/cell/CellComponent.h"
#include "match3/board/chip/ChipComponent.h"
#include "match3/board/chip/ChipStatusController.h"
#include "match3/board/chip/ChipTagsComponent.h"
#include "match3/board/impact/IHapticSystem.h"
#include "match3/board/impact/Impact.h"
#include "match3/board/impact/ImpactSystem.h"
#include "match3/board/impact/ImpactType.h"
#include "match3/board/stabilization/FieldStabilizationSystem.h"
#include "match3/specials/RainbowRegistry.h"
#include "match3/specials/RainbowSettings.h"

#include <algorithm>
#include <utility>

namespace Morvane::Match3 {

REGISTER_TYPE(RainbowComponent);

void RainbowComponent::Describe(Engine::TypeBuilder<RainbowComponent>& type)
{
    type.Base<SpecialChipComponent>()
        .Field("_settings", &RainbowComponent::_settings)
        .Field("_stabilizationOrder", &RainbowComponent::_stabilizationOrder)
        .Field("_maxRayIntervalInSeconds", &RainbowComponent::_maxRayIntervalInSeconds);
}

void RainbowComponent::InjectDependencies(Core::DependencyContainer& container)
{
    SpecialChipComponent::InjectDependencies(container);
    container.Resolve(_grid, _impactSystem, _fieldStabilizationSystem, _gameControlsSystem, _registry);
    _random = container.Resolve<Core::ICustomRandom>(Match3Ids::Random);
    // May be null, so each use checks it.
    _hapticSystem = container.ResolveOptional<IHapticSystem>();
    _colorChipTags = container.ResolveList<ChipTag>(Match3Ids::ColorChipTags);
}

void RainbowComponent::Init()
{
    SpecialChipComponent::Init();
    _fieldStabilizationSystem->AddStabilizationHandler(
        { this, &RainbowComponent::OnFieldStabilized }, _stabilizationOrder);
}

void RainbowComponent::Dispose()
{
    SpecialChipComponent::Dispose();
    // Null if the dependencies have not been injected yet.
    if (_registry) {
        _registry->ForgetChoice(*this);
        _registry->ForgetBusy(*this);
    }
    _activationMode.Release();
    _targets.clear();
    _neighbourImpacts.clear();
    // Whoever waits for the end of the impact would be stuck if the rainbow went away in the
    // middle of its work.
    if (auto end = std::exchange(_impactEnd, {}))
        end.Release();
}

// The colour

void RainbowComponent::OnFieldStabilized()
{
    // Its own last choice goes first, or that colour would count as taken in the new draw. If no
    // colour is found, the previous tag stays.
    _registry->ForgetChoice(*this);
    SetCurrentTargetChipTag(FindRandomTargetCommonChipTag());
}

// Each colour enters the draw once, however many chips carry it: with ten chips of one and one of
// another, both have a chance of one half.
Engine::Ref<ChipTag> RainbowComponent::FindRandomTargetCommonChipTag()
{
    std::vector<Engine::Ref<ChipTag>> present;
    for (const auto& cell : _grid->GetCells(GridArea::CurrentZone)) {
        const auto chip = cell->GetChip();
        if (!chip || chip->Impacts.WillBeConsumed())
            continue;
        if (const auto tag = chip->GetTags().FindFirstOf(_settings->TargetChipTags))
            Core::ListUtils::AddUnique(present, tag);
    }
    auto free = present;
    std::erase_if(free, [this](const auto& tag) { return _registry->IsChosen(*tag); });
    // Colours that no rainbow has chosen come first. With A and B present and A chosen elsewhere,
    // B is drawn; with both chosen, either may be.
    const auto& candidates = free.empty() ? present : free;
    if (candidates.empty())
        return nullptr;
    // The upper bound of Next has to be exclusive, as the size itself is no valid index.
    const auto chosen = candidates[size_t(_random->Next(0, int(candidates.size())))];
    _registry->Choose(*this, chosen);
    return chosen;
}

void RainbowComponent::SetCurrentTargetChipTag(Engine::Ref<ChipTag> tag)
{
    if (!tag || tag == _currentTargetChipTag)
        return;
    _currentTargetChipTag = tag;
    // A tag may lie below one of the general colour tags. The impact then goes by that colour, so
    // chips with another tag below it are hit too; otherwise the tag stands for itself. Both
    // impact types follow from the result.
    const auto color = std::ranges::find_if(_colorChipTags, [&](const auto& each) { return tag->IsChildOf(*each); });
    _currentTargetImpactChipTag = color == _colorChipTags.end() ? tag : Engine::Ref<ChipTag>(**color);
    _currentTargetsImpactType = _settings->FindTargetsImpactType(*_currentTargetImpactChipTag);
    _currentSelfConsumptionImpactType = _settings->FindRainbowConsumptionImpactType(*_currentTargetImpactChipTag);
}

bool RainbowComponent::IsChipSuitable(Engine::Ref<ChipComponent> chip) const
{
    // The tag is tested before the impact type is used, because the type is set together with it.
    return chip && _currentTargetImpactChipTag && chip->GetStatus().CanBeImpacted(*_currentTargetsImpactType) &&
        chip->GetTags().Has(*_currentTargetImpactChipTag, NestedChips::Visible);
}

// Chips already in _targets are refused, which lets the search run again and again and return new
// ones only. A chip that is not stable yet can be taken in a later pass.
bool RainbowComponent::CanBeTaken(const CellComponent& cell) const
{
    const auto chip = cell.GetChip();
    return IsChipSuitable(chip) && !chip->Impacts.WillBeConsumed() && chip->IsStable() &&
        std::ranges::find(_targets, chip, &Target::Chip) == _targets.end();
}

// Planning

RainbowComponent::Targets RainbowComponent::ScheduleImpacts()
{
    // For a rainbow used before the board has given it a colour. If none is found here either, no
    // chip is suitable and the result is empty.
    if (!_currentTargetChipTag)
        SetCurrentTargetChipTag(FindRandomTargetCommonChipTag());
    Targets targets;
    for (const auto& cell : _grid->GetCells(GridArea::CurrentZone)) {
        if (!CanBeTaken(*cell))
            continue;
        const auto chip = cell->GetChip();
        // The impact on the chip itself must stay in front: FindMoreChips and OnContact take the
        // first one for it and the rest for neighbours.
        std::vector impacts { _impactSystem->ScheduleImpact(*cell, _settings->ImpactValue, _currentTargetsImpactType) };
        for (auto& impact : ScheduleNeighbourImpacts(
                 *cell, _settings->TargetNeighbourImpactTransformTable.Find(_currentTargetsImpactType)))
            impacts.push_back(std::move(impact));
        targets.push_back({ chip, std::move(impacts) });
    }
    return targets;
}

std::vector<std::shared_ptr<Impact>> RainbowComponent::ScheduleNeighbourImpacts(
    const CellComponent& cell, const ImpactTypeRef* type) const
{
    std::vector<std::shared_ptr<Impact>> impacts;
    if (type)
        _grid->ProcessCellsInRadius(
            cell.GetGridPosition(), 1, GridArea::CurrentZone, [&](CellComponent& neighbour, float distance) {
                // At distance 0 lies the cell itself, which has an impact of its own.
                if (distance > 0)
                    impacts.push_back(_impactSystem->ScheduleImpact(neighbour, _settings->ImpactValue, *type));
            });
    return impacts;
}

void RainbowComponent::PlanImpacts()
{
    // Has to come before the neighbours, since it may choose the colour from which the self
    // consumption type follows.
    _targets = ScheduleImpacts();
    _neighbourImpacts = ScheduleNeighbourImpacts(*GetChip().GetCell(),
        _settings->SelfConsumptionNeighbourImpactTransformTable.Find(_currentSelfConsumptionImpactType));
}

void RainbowComponent::CancelImpacts()
{
    for (const auto& target : std::exchange(_targets, {}))
        for (const auto& impact : target.Impacts)
            impact->Cancel();
    for (const auto& impact : std::exchange(_neighbourImpacts, {}))
        impact->Cancel();
}

// The activation

IImpactController::Answer RainbowComponent::PerformImpacts(Core::Hold& impactEnd)
{
    if (_settings->ActivationMode)
        _activationMode = _gameControlsSystem->EnableMode(_settings->ActivationMode);
    _impactEnd = impactEnd.Lock();
    // The cells the rainbow itself keeps busy are noted, so that SearchColorChips can ask whether
    // the rest of the board is stable.
    _registry->ImpactedCells.emplace_back(*GetChip().GetCell());
    for (const auto& impact : _neighbourImpacts) {
        _registry->ImpactedCells.emplace_back(impact->GetCell());
        impact->Begin();
    }
    // The search finds them anew, with all that has changed since.
    for (const auto& target : std::exchange(_targets, {}))
        for (const auto& impact : target.Impacts)
            impact->Cancel();

    // Listeners may keep this hold while they show the beginning. If none does, the release below
    // starts the search at once.
    auto begun = Core::Defer(this, &RainbowComponent::OnAnimationPresentationComplete);
    OnImpacting.Raise(begun);
    begun.Release();
    return Answer::Exclusive;
}

// The search goes first because it sets _isSearching; without that and with no cell waiting,
// SpawnRays would leave its loop straight away.
void RainbowComponent::OnAnimationPresentationComplete()
{
    Start(SearchColorChips());
    Start(SpawnRays());
}

/// Until the rest of the board has settled, with a last look at what landed then, or no new chip has come for a while.
Engine::Routine RainbowComponent::SearchColorChips()
{
    // Without a colour there is nothing to search for; SpawnRays then finds no cells and goes on
    // to the end.
    if (!_currentTargetChipTag)
        co_return;
    _isSearching = true;
    // Two rainbows of the same colour take turns, or they would compete for the same chips.
    co_await Engine::Until([this] { return !_registry->IsBusy(*_currentTargetChipTag); });
    _registry->MarkBusy(*this, _currentTargetChipTag);
    // SpawnRays has been counting during the wait above, which must not use up the time for the
    // search.
    _idleRayTime = 0;
    for (bool isFound = false, hasSettled = false;;) {
        isFound |= FindMoreChips();
        // Tested after the search, so a board that settles gets one more pass before the loop
        // ends. Until a chip has been found, settling does not count and only the idle time can
        // end it.
        if (hasSettled || _idleRayTime > _maxRayIntervalInSeconds)
            break;
        co_await Engine::NextFrame();
        hasSettled = isFound && _fieldStabilizationSystem->IsStableExcept(_registry->ImpactedCells);
    }
    _isSearching = false;
}

bool RainbowComponent::FindMoreChips()
{
    bool isFound = false;
    for (auto& target : ScheduleImpacts()) {
        isFound = true;
        auto& cell = target.Impacts.front()->GetCell();
        // Only the chip's own impact begins now; those beside it wait for the end. The cell goes
        // on two lists: it leaves _waitingCells when its ray is sent and _impactingCells when the
        // ray arrives.
        target.Impacts.front()->Begin();
        _registry->ImpactedCells.emplace_back(cell);
        _waitingCells.emplace_back(cell);
        _impactingCells.emplace_back(cell);
        _targets.push_back(std::move(target));
    }
    return isFound;
}

Engine::Routine RainbowComponent::SpawnRays()
{
    while (!_waitingCells.empty() || _isSearching) {
        co_await Engine::Seconds(_settings->SpawnRayInterval);
        if (!_waitingCells.empty())
            SendRay();
        // Also counted in the round that sent a ray. With an interval of 0.2 and a limit of 0.5,
        // that round leaves 0.2 and two empty ones make 0.4 and 0.6, which stops the search.
        _idleRayTime += _settings->SpawnRayInterval;
    }
    // The impacts must not be performed while rays are still under way.
    co_await Engine::Until([this] { return _impactingCells.empty(); });
    co_await Engine::Seconds(_settings->ImpactWaitingDuration);
    OnActivationPresentationComplete();
}

void RainbowComponent::SendRay()
{
    // Drawn at random, so the rays do not follow the order of the grid.
    const auto place = _waitingCells.begin() + _random->Next(0, int(_waitingCells.size()));
    const auto cell = *place;
    _waitingCells.erase(place);
    // The cell is captured by value, as its entry in the list is gone by then. If no listener
    // keeps the hold, the contact happens within this call.
    auto contact = Core::Defer(Engine::Handler<>(*this, [this, cell] { OnContact(cell); }));
    OnSingleCellImpacting.Raise(*cell, contact);
    contact.Release();
    _idleRayTime = 0;
}

void RainbowComponent::OnContact(const Engine::Ref<CellComponent>& cell)
{
    if (_hapticSystem && cell && !cell->IsEmpty())
        _hapticSystem->CallHaptic(_settings->HapticImpactType);
    std::erase(_impactingCells, cell);
    // Targets whose impacts were handed over earlier have an empty list, which is checked before
    // its front is read.
    const auto target = std::ranges::find_if(_targets,
        [&cell](const Target& each) { return !each.Impacts.empty() && cell == &each.Impacts.front()->GetCell(); });
    // With a contact action the chip is dealt with right here: of three impacts, the first goes to
    // the action and the other two are cancelled. Without one they stay until the last ray has
    // landed and are performed together.
    if (_contactAction && target != _targets.end()) {
        const auto impacts = std::exchange(target->Impacts, {}); // the chip stays there: it gets one ray only
        for (size_t i = 1; i < impacts.size(); ++i)
            impacts[i]->Cancel(); // nothing happens beside the chip
        _contactAction(*impacts.front());
    }
    OnSingleContact.Raise();
}

void RainbowComponent::OnActivationPresentationComplete()
{
    // Both lists are taken out of the members before anything is performed, so changes to the
    // members meanwhile cannot disturb the loops.
    auto neighbourImpacts = std::exchange(_neighbourImpacts, {});
    for (auto& target : std::exchange(_targets, {}))
        for (const auto& impact : target.Impacts)
            impact->PerformUnlessCancelled();
    for (const auto& impact : neighbourImpacts)
        impact->PerformUnlessCancelled();
    // The rainbow is finished when listeners have let go of this hold, for example after the
    // closing animation.
    auto finish = Core::Defer(this, &RainbowComponent::OnImpactFinish);
    if (_hapticSystem)
        _hapticSystem->CallHaptic(_settings->HapticImpactType);
    OnImpactCompleted.Raise(finish);
    finish.Release();
}

// The colour and the controls mode are given back before the impact's end is released, so whatever
// follows finds them free. The exchange leaves the member empty, and a later Dispose does not
// release it again.
void RainbowComponent::OnImpactFinish()
{
    _registry->ForgetChoice(*this);
    _registry->ForgetBusy(*this);
    _activationMode.Release();
    std::exchange(_impactEnd, {}).Release();
}

}
