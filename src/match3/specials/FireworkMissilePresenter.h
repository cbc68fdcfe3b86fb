#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IDisposable.h"
#include "core/app/di/IInjectable.h"
#include "engine/Routine.h"
#include "engine/graphics/SortedPart.h"
#include "match3/board/views/ViewHold.h"
#include "match3/specials/FireworkMissileLogic.h"

namespace Morvane::Core {
class AudioSystemPlayer;
class Instantiator;
class MovementSequence;
}
namespace Morvane::Engine {
class ClipPlayer;
}

namespace Morvane::Match3 {

/// A missile as the player sees it: it appears on its chip, starts, and flies to the target. A new target does not
/// begin the start anew.
class FireworkMissilePresenter final : public Core::BaseBehaviour, public Core::IInjectable, public Core::IDisposable {
public:
    static void Describe(Engine::TypeBuilder<FireworkMissilePresenter>& type);

    /// In place of an earlier one; none when it only shows that there is a missile.
    void SetMissile(std::shared_ptr<FireworkMissileLogic> missile);
    bool IsLaunched() const { return _state != State::NotLaunched; }

private:
    enum class State { NotLaunched, WaitingDelayToLaunch, PlayingLaunchAnimation, Flying, FlightComplete };

    void InjectDependencies(Core::DependencyContainer& container) override;
    void Dispose() override;
    void OnStart() override;

    void OnLaunched(Engine::Vector3 target, Core::Hold& arrival);
    void OnTargetCancelled();
    void OnTargetChanged(Engine::Vector3 target, Core::Hold& arrival);
    void OnCompleting();
    Engine::Routine Launch();
    Engine::Routine FlyWhenLaunched();
    Engine::Routine Fly();

    Engine::Ref<Core::MovementSequence> _sequence;
    Engine::Ref<Engine::ClipPlayer> _animation;
    std::string _missileAppearAnimation = "appear";
    std::string _missileLaunchAnimation = "launch";
    std::string _missileFlightAnimation = "flight"; ///< its nose points to the right: ahead
    float _launchDelay = 0;
    int _flightSortingLayer = 0;
    Engine::Ref<Core::AudioSystemPlayer> _arrivalSound; ///< template

    Engine::Ref<Core::Instantiator> _instantiator;
    std::shared_ptr<FireworkMissileLogic> _missile;
    State _state = State::NotLaunched;
    Engine::Vector3 _targetPosition;
    Engine::RoutineHandle _running;
    ViewHold _arrival;
    std::vector<Engine::SortingPush> _sorting;
};

}
