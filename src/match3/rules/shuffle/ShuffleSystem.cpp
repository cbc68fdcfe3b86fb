#include "match3/rules/shuffle/ShuffleSystem.h"

#include "core/app/controls/GameControlsSystem.h"
#include "core/app/di/DependencyContainer.h"
#include "core/util/ICustomRandom.h"
#include "engine/TypeBuilder.h"
#include "match3/board/BoardLateOrder.h"
#include "match3/board/GridSystem.h"
#include "match3/board/Match3Ids.h"
#include "match3/board/actions/PlayerActionCollector.h"
#include "match3/board/stabilization/FieldStabilizationSystem.h"
#include "match3/rules/matching/MatchSystem.h"

namespace Morvane::Match3 {

REGISTER_TYPE(ShuffleSystem);

void ShuffleSystem::Describe(Engine::TypeBuilder<ShuffleSystem>& type)
{
    type.Field("_fewestMovesToCreate", &ShuffleSystem::_fewestMovesToCreate)
        .Field("_mostMovesToCreate", &ShuffleSystem::_mostMovesToCreate)
        .Field("_shuffleFailedAnimationsCount", &ShuffleSystem::_shuffleFailedAnimationsCount)
        .Field("_startingShuffleEvent", &ShuffleSystem::_startingShuffleEvent)
        .Field("_delayBeforeShuffleAnimation", &ShuffleSystem::_delayBeforeShuffleAnimation)
        .Field("_controlsMode", &ShuffleSystem::_controlsMode)
        .Field("_controlItem", &ShuffleSystem::_controlItem)
        .Field("_stabilizationOrder", &ShuffleSystem::_stabilizationOrder)
        .LateOrder(int(BoardLateOrder::Shuffle));
}

void ShuffleSystem::InjectDependencies(Core::DependencyContainer& container)
{
    _matchSystem = container.Resolve<MatchSystem>();
    _playerActionCollector = container.Resolve<PlayerActionCollector>();
    _gridSystem = container.Resolve<GridSystem>();
    _fieldStabilizationSystem = container.Resolve<FieldStabilizationSystem>();
    _gameControlsSystem = container.Resolve<Core::GameControlsSystem>();
    _random = container.Resolve<Core::ICustomRandom>(Match3Ids::Random);
}

void ShuffleSystem::OnEnabled()
{
    _fieldStabilizationSystem->AddDestabilizer(*this);
    _fieldStabilizationSystem->AddStabilizationHandler({ this, &ShuffleSystem::RequestCheck }, _stabilizationOrder);
    _gameControlsSystem->AddGameControlStateChangeHandler(_controlItem, { this, &ShuffleSystem::OnControlChanged });
}

void ShuffleSystem::OnDisabled()
{
    if (_gameControlsSystem)
        _gameControlsSystem->RemoveGameControlStateChangeHandler(
            _controlItem, { this, &ShuffleSystem::OnControlChanged });
    if (!_fieldStabilizationSystem)
        return;
    _fieldStabilizationSystem->RemoveStabilizationHandler({ this, &ShuffleSystem::RequestCheck });
    _fieldStabilizationSystem->RemoveDestabilizer(*this);
}

void ShuffleSystem::OnLateUpdate()
{
    if (std::exchange(_isCheckRequested, false) && _fieldStabilizationSystem->IsFieldStable() &&
        _gameControlsSystem->IsControlInState(_controlItem, Core::GameControl::State::Unlocked))
        TryShuffle(ShuffleMode::Animated);
}

bool ShuffleSystem::TryShuffle(ShuffleMode mode) { return !IsShuffleNeeded(mode) || Shuffle(mode); }

bool ShuffleSystem::IsShuffleNeeded(ShuffleMode mode) const
{
    return !_playerActionCollector->HasPlayerActions() || _matchSystem->HasMatches(GridArea::CurrentZone) ||
        (mode == ShuffleMode::Silent && !ShuffleAttempt(GetServices()).AreNoMoveCellsValid());
}

bool ShuffleSystem::Shuffle(ShuffleMode mode)
{
    SetShuffling(true);
    const auto attempt = std::make_shared<ShuffleAttempt>(GetServices());
    const bool isSuccessful = attempt->Prepare(mode, [this] { return DrawMovesToHave(); });
    if (mode == ShuffleMode::Animated) {
        Start(AnimateShuffle(attempt, isSuccessful));
        return isSuccessful;
    }
    if (isSuccessful)
        attempt->Apply();
    SetShuffling(false);
    return isSuccessful;
}

Engine::Routine ShuffleSystem::AnimateShuffle(std::shared_ptr<ShuffleAttempt> attempt, bool isSuccessful)
{
    auto mode = _gameControlsSystem->EnableMode(_controlsMode);
    for (int i = isSuccessful ? 1 : _shuffleFailedAnimationsCount; i > 0; --i) {
        co_await Engine::Seconds(_delayBeforeShuffleAnimation);
        _startingShuffleEvent.Raise();
    }
    mode.Release();
    if (isSuccessful)
        attempt->Apply();
    else
        ShuffleFailed.Raise();
    SetShuffling(false);
}

void ShuffleSystem::SetShuffling(bool isShuffling)
{
    if (std::exchange(_isShuffling, isShuffling) != isShuffling)
        (isShuffling ? Destabilized : Stabilized).Raise();
}

/// In steps of a hundredth, without the upper end.
int ShuffleSystem::DrawMovesToHave()
{
    return int(float(_random->Next(int(_fewestMovesToCreate * 100), int(_mostMovesToCreate * 100))) / 100);
}

ShuffleAttempt::Services ShuffleSystem::GetServices() const
{
    return { *_gridSystem, *_matchSystem, *_playerActionCollector, *_random };
}

}
