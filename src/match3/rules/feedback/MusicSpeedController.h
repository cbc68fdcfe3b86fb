/*
 * Holds the settings and the state for a change of music pitch that depends on the remaining
 * moves.
 */
#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInjectable.h"
#include "engine/Curve.h"
#include "match3/levels/requirements/Requirement.h"

namespace Morvane::Core {
class AudioSystemPlayer;
}

namespace Morvane::Match3 {

class LevelCompletionSystem;
class LimitationsSystem;
class MovesLimitationInstance;

/// Lets the music run faster when few moves are left.
class MusicSpeedController final : public Core::BaseBehaviour, public Core::IInjectable {
public:
    static void Describe(Engine::TypeBuilder<MusicSpeedController>& type);

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void OnEnabled() override;
    void OnDisabled() override;

    void OnMovesChanged();
    // Stops only the transition; the pitch stays at the value it has reached.
    void OnLevelSucceeding() { Stop(_acceleration); }
    void OnLevelFailing() { Stop(_acceleration); }
    Engine::Routine Accelerate();

    int _movesThreshold = 5;
    float _transitDuration = 1;
    // Maps the elapsed share of the transition to the share of the way between both pitches, from
    // 0 at the start to 1 at the end.
    Engine::Curve _curve { { { .Time = 0, .Value = 0 }, { .Time = 1, .Value = 1 } } };
    float _defaultPitch = 1;
    // Equal to the default pitch until it is configured, so a music at pitch 1 isn't accelerated.
    float _thresholdPitch = 1;

    Engine::Ref<Core::AudioSystemPlayer> _music;
    Engine::Ref<LimitationsSystem> _limitationsSystem;
    Engine::Ref<LevelCompletionSystem> _levelCompletionSystem;
    std::shared_ptr<MovesLimitationInstance> _moves; ///< none in a level that keeps its speed
    Engine::RoutineHandle _acceleration;
};

}
