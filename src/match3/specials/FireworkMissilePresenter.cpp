/*
 * Carries a missile's view through its launch and flight, and tells the logic when the view has
 * arrived. The logic's events drive it: a launch or a new target stores the goal and a hold on the
 * arrival, then starts a chain of routines in which Launch awaits FlyWhenLaunched and that awaits
 * Fly. `_state` records the step reached, so that a new target can enter the chain midway.
 * Releasing `_arrival` is what lets the logic go on, at the end of the flight or when the view is
 * disposed of earlier.
 */
#include "match3/specials/FireworkMissilePresenter.h"

#include "core/app/di/DependencyContainer.h"
#include "core/app/di/Instantiator.h"
#include "core/presentation/movement/MovementSequence.h"
#include "core/presentation/sound/AudioSystemPlayer.h"
#include "engine/Transform.h"
#include "engine/TypeBuilder.h"
#include "engine/animation/ClipPlayer.h"
#include "engine/graphics/Renderer.h"

#include <utility>

namespace Morvane::Match3 {

REGISTER_TYPE(FireworkMissilePresenter);

void FireworkMissilePresenter::Describe(Engine::TypeBuilder<FireworkMissilePresenter>& type)
{
    type.Field("_sequence", &FireworkMissilePresenter::_sequence)
        .Field("_animation", &FireworkMissilePresenter::_animation)
        .Field("_missileAppearAnimation", &FireworkMissilePresenter::_missileAppearAnimation)
        .Field("_missileLaunchAnimation", &FireworkMissilePresenter::_missileLaunchAnimation)
        .Field("_missileFlightAnimation", &FireworkMissilePresenter::_missileFlightAnimation)
        .Field("_launchDelay", &FireworkMissilePresenter::_launchDelay)
        .Field("_flightSortingLayer", &FireworkMissilePresenter::_flightSortingLayer)
        .Field("_arrivalSound", &FireworkMissilePresenter::_arrivalSound);
}

void FireworkMissilePresenter::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_instantiator);
}

void FireworkMissilePresenter::Dispose()
{
    // The local copy keeps the logic alive until the release below, as SetMissile drops the
    // member's share. Listening ends first, so whatever the release sets off in the logic no
    // longer reaches this view.
    const auto missile = _missile; // it still has to arrive
    SetMissile(nullptr);
    _sorting.clear();
    _arrival.Release();
}

void FireworkMissilePresenter::OnStart()
{
    // A missile launched before its start skips the appear clip, which would otherwise take the
    // place of the launch clip that FlyWhenLaunched waits for.
    if (_state == State::NotLaunched)
        _animation->Play(_missileAppearAnimation);
}

void FireworkMissilePresenter::SetMissile(std::shared_ptr<FireworkMissileLogic> missile)
{
    // Must come before the assignment, while the subscriptions still belong to the earlier
    // missile.
    EndListening();
    _missile = std::move(missile);
    if (!_missile)
        return;
    _missile->Launched.Add(this, &FireworkMissilePresenter::OnLaunched);
    _missile->TargetCancelled.Add(this, &FireworkMissilePresenter::OnTargetCancelled);
    _missile->TargetChanged.Add(this, &FireworkMissilePresenter::OnTargetChanged);
    _missile->Completing.Add(this, &FireworkMissilePresenter::OnCompleting);
}

void FireworkMissilePresenter::OnLaunched(Engine::Vector3 target, Core::Hold& arrival)
{
    // From here the missile moves on its own, no longer with the object it was attached to.
    GetObject().SetParent(nullptr);
    for (const auto& renderer : GetObject().GetAllInChildren<Engine::Renderer>())
        _sorting.push_back(renderer->PushSorting(_flightSortingLayer, 0));
    _targetPosition = target;
    _arrival = ViewHold(*this, arrival);
    _running = Start(Launch());
}

Engine::Routine FireworkMissilePresenter::Launch()
{
    _state = State::WaitingDelayToLaunch;
    if (_launchDelay > 0)
        co_await Engine::Seconds(_launchDelay);
    _state = State::PlayingLaunchAnimation;
    _animation->Play(_missileLaunchAnimation);
    co_await FlyWhenLaunched();
}

Engine::Routine FireworkMissilePresenter::FlyWhenLaunched()
{
    // Waits for the clip without starting it, so OnTargetChanged can enter here while the launch
    // clip is still playing.
    co_await Engine::Until([this] { return !_animation->IsPlaying(); });
    _animation->Play(_missileFlightAnimation);
    co_await Fly();
}

Engine::Routine FireworkMissilePresenter::Fly()
{
    _state = State::Flying;
    _sequence->Move(_targetPosition);
    co_await Engine::Until([this] { return !_sequence->IsMoving(); });
    _state = State::FlightComplete;
    _arrival.Release();
}

/// The arrival that was held will never come.
void FireworkMissilePresenter::OnTargetCancelled()
{
    // `_state` stays as it is, because OnTargetChanged chooses from it where to go on.
    Stop(_running);
    _sequence->Stop();
    _arrival = {};
}

void FireworkMissilePresenter::OnTargetChanged(Engine::Vector3 target, Core::Hold& arrival)
{
    _targetPosition = target;
    _arrival = ViewHold(*this, arrival);
    // Relies on OnTargetCancelled having stopped the earlier routine and movement. A missile in
    // PlayingLaunchAnimation only waits for the rest of its clip; one already Flying goes straight
    // to the new target.
    _running = Start(_state == State::WaitingDelayToLaunch ? Launch()
            : _state == State::PlayingLaunchAnimation      ? FlyWhenLaunched()
                                                           : Fly());
}

void FireworkMissilePresenter::OnCompleting()
{
    if (_arrivalSound) {
        // The sound is an object of its own that goes when it stops, so it can outlast the missile
        // disposed of below.
        const auto sound = _instantiator->Instantiate(_arrivalSound, _targetPosition);
        sound->SetDestroyOnStop(true);
        sound->Play();
    }
    _instantiator->DisposeGameObject(GetObject());
}

}
