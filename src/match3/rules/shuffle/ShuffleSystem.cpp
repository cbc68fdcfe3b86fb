/*
 * Waits for a settled board and rearranges the current zone when the rules ask for it.
 * Stabilization and changes of the control item only set a flag, which OnLateUpdate takes to start
 * an animated shuffle. Shuffle lets a ShuffleAttempt search for an arrangement and either applies
 * it at once or hands it to the AnimateShuffle routine, which applies it when the copies take off.
 * On both paths _isShuffling is set before the search and cleared as the last step, and the board
 * counts as unstable in between.
 */
#include "match3/rules/shuffle/ShuffleSystem.h"

#include "core/app/controls/GameControlsSystem.h"
#include "core/app/di/DependencyContainer.h"
#include "core/app/di/Instantiator.h"
#include "core/util/ICustomRandom.h"
#include "core/util/RandomUtils.h"
#include "engine/SceneObject.h"
#include "engine/Transform.h"
#include "engine/TypeBuilder.h"
#include "match3/board/BoardLateOrder.h"
#include "match3/board/GridSystem.h"
#include "match3/board/Match3Ids.h"
#include "match3/board/actions/PlayerActionCollector.h"
#include "match3/board/cell/CellComponent.h"
#include "match3/board/cell/CellProcessType.h"
#include "match3/board/chip/ChipComponent.h"
#include "match3/board/chip/IChipPresenter.h"
#include "match3/board/stabilization/FieldStabilizationSystem.h"
#include "match3/rules/matching/MatchSystem.h"
#include "match3/rules/shuffle/ShuffleFlightPresenter.h"

#include <algorithm>

namespace Morvane::Match3 {

REGISTER_TYPE(ShuffleSystem);

void ShuffleSystem::Describe(Engine::TypeBuilder<ShuffleSystem>& type)
{
    type.Field("_movesToCreate", &ShuffleSystem::_movesToCreate)
        .Field("_nestingIterationsCount", &ShuffleSystem::_nestingIterationsCount)
        .Field("_currentShuffleRules", &ShuffleSystem::_currentShuffleRules)
        .Field("_shuffleFailedAnimationsCount", &ShuffleSystem::_shuffleFailedAnimationsCount)
        .Field("_startingShuffleEvent", &ShuffleSystem::_startingShuffleEvent)
        .Field("_delayBeforeShuffleAnimation", &ShuffleSystem::_delayBeforeShuffleAnimation)
        .Field("_flightPrefab", &ShuffleSystem::_flightPrefab)
        .Field("_flyingCellProcessType", &ShuffleSystem::_flyingCellProcessType)
        .Field("_controlsMode", &ShuffleSystem::_controlsMode)
        .Field("_controlItem", &ShuffleSystem::_controlItem)
        .Field("_stabilizationOrder", &ShuffleSystem::_stabilizationOrder)
        .LateOrder(int(BoardLateOrder::Shuffle));
}

void ShuffleSystem::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_matchSystem, _playerActionCollector, _gridSystem, _fieldStabilizationSystem, _gameControlsSystem,
        _instantiator);
    // One source serves the number of moves to create, the attempt and the order of the flights in
    // vain.
    _random = container.Resolve<Core::ICustomRandom>(Match3Ids::Random);
}

void ShuffleSystem::OnEnabled()
{
    _fieldStabilizationSystem->AddDestabilizer(*this);
    _fieldStabilizationSystem->AddStabilizationHandler(
        { WhileEnabled(this), &ShuffleSystem::RequestCheck }, _stabilizationOrder);
    // The control may be unlocked long after the field has settled, so a change of its state asks
    // for a check as well.
    if (_controlItem)
        _gameControlsSystem->AddGameControlStateChangeHandler(
            _controlItem, { WhileEnabled(this), &ShuffleSystem::RequestCheck });
}

void ShuffleSystem::OnDisabled()
{
    if (_fieldStabilizationSystem)
        _fieldStabilizationSystem->RemoveDestabilizer(*this);
}

void ShuffleSystem::OnLateUpdate()
{
    // The request is used up even when the field is unstable or the control is locked; the next
    // stabilization or control change makes a new one. The result can be dropped, since a failed
    // animated shuffle raises ShuffleFailed.
    if (std::exchange(_isCheckRequested, false) && _fieldStabilizationSystem->IsFieldStable() && IsAllowed())
        TryShuffle(ShuffleMode::Animated);
}

bool ShuffleSystem::IsAllowed() const
{
    return !_controlItem || _gameControlsSystem->IsControlInState(_controlItem, Core::GameControl::State::Unlocked);
}

bool ShuffleSystem::TryShuffle(ShuffleMode mode)
{
    // When no shuffle is needed, this gives true without calling Shuffle.
    return !_currentShuffleRules->IsShuffleNeeded(GetServices(), mode) || Shuffle(mode);
}

bool ShuffleSystem::Shuffle(ShuffleMode mode)
{
    SetShuffling(true);
    // Shared, because the routine still needs the attempt after this method has returned.
    const auto attempt = std::make_shared<ShuffleAttempt>(GetServices());
    const bool isSuccessful = attempt->Prepare(mode, [this] { return int(_movesToCreate.GetRandomValue(_random)); });
    if (mode == ShuffleMode::Animated) {
        // The result is already known and is returned without waiting for the flights. The routine
        // calls SetShuffling(false) itself when it is done.
        Start(AnimateShuffle(attempt, isSuccessful));
        return isSuccessful;
    }
    // A silent failure shows only in the return value; ShuffleFailed is not raised for it.
    if (isSuccessful)
        attempt->Apply();
    SetShuffling(false);
    return isSuccessful;
}

Engine::Routine ShuffleSystem::AnimateShuffle(std::shared_ptr<ShuffleAttempt> attempt, bool isSuccessful)
{
    Core::Token mode;
    if (_controlsMode)
        mode = _gameControlsSystem->EnableMode(_controlsMode);
    // A success takes one round. A failure whirls _shuffleFailedAnimationsCount times, and with 0
    // it goes straight on to ShuffleFailed.
    for (int i = isSuccessful ? 1 : _shuffleFailedAnimationsCount; i > 0; --i) {
        co_await Engine::Seconds(_delayBeforeShuffleAnimation);
        _startingShuffleEvent.Raise();
        // The locks must be held before Apply moves the chips, and they stay until the last flight
        // of this round is over.
        auto cells = HoldCells();
        const auto flights = isSuccessful ? FlyToNewCells(*attempt) : FlyInVain();
        // A flight's object is destroyed after its movement, and its reference then tests false.
        // Without flights the wait ends at once.
        co_await Engine::Until([flights] { return std::ranges::none_of(flights, &Flight::operator bool); });
        for (auto& cell : cells)
            cell.Release();
    }
    // The controls mode ends before the listeners hear of the failure, but the board still counts
    // as unstable while they run.
    mode.Release();
    if (!isSuccessful)
        ShuffleFailed.Raise();
    SetShuffling(false);
}

std::vector<Core::Token> ShuffleSystem::HoldCells() const
{
    std::vector<Core::Token> cells;
    for (const auto& cell : _gridSystem->GetCells(GridArea::CurrentZone))
        cells.push_back(cell->Processes.Lock(_flyingCellProcessType));
    return cells;
}

std::vector<ShuffleSystem::Place> ShuffleSystem::FindPlaces() const
{
    std::vector<Place> places;
    // A chip without a presenter has no view to start from, so it changes its cell without a
    // flight.
    for (const auto& cell : _gridSystem->GetCells(GridArea::CurrentZone))
        if (CanBeSwappedByShuffle(*cell) && cell->GetChip()->GetPresenter()) {
            const auto chip = cell->GetChip();
            places.emplace_back(chip, chip->GetPresenter()->GetViewObject().GetTransform().GetPosition());
        }
    return places;
}

/// The chips are in their new cells at once; copies of their views travel after them.
ShuffleSystem::Flights ShuffleSystem::FlyToNewCells(ShuffleAttempt& attempt) const
{
    // The starting points must be read before Apply, because afterwards the chips stand in their
    // new cells.
    const auto places = FindPlaces();
    attempt.Apply();
    Flights flights;
    for (const auto& [chip, start] : places)
        AddFlight(flights, { chip, start }, { chip, chip->GetTransform().GetPosition() });
    return flights;
}

/// Everything whirls about, and the board is as it was.
ShuffleSystem::Flights ShuffleSystem::FlyInVain() const
{
    auto places = FindPlaces();
    Core::RandomUtils::RandomShuffle(places, _random);
    Flights flights;
    // The mixed places form one ring: of three, 0 flies to 1, 1 to 2 and 2 to 0. So the view that
    // a chip's own flight hides is shown again by the flight that lands on it. A single place is
    // paired with itself and gets no flight.
    for (size_t i = 0; i < places.size(); ++i)
        AddFlight(flights, places[i], places[(i + 1) % places.size()]);
    return flights;
}

void ShuffleSystem::AddFlight(Flights& flights, const Place& from, const Place& to) const
{
    // A chip that kept its cell starts and ends at the same position and needs no flight.
    if (!_flightPrefab || from.Position == to.Position)
        return;
    flights.push_back(_instantiator->Instantiate(_flightPrefab, from.Position));
    flights.back()->Move(*from.Chip, to.Position, *to.Chip);
}

void ShuffleSystem::SetShuffling(bool isShuffling)
{
    // Only a real change is told, so Dispose stays silent when no shuffle is under way.
    if (std::exchange(_isShuffling, isShuffling) != isShuffling)
        isShuffling ? TellDestabilized() : TellStabilized();
}

ShuffleAttempt::Services ShuffleSystem::GetServices() const
{
    // Grid, match system and action collector are passed by reference, so they must outlive the
    // attempt, even one that a running routine holds.
    return { *_gridSystem, *_matchSystem, *_playerActionCollector, _random, _nestingIterationsCount };
}

}
