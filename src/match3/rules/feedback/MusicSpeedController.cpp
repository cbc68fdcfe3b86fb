/*
 * Raises the pitch of the background music when the moves run low and sets it back when there are
 * enough again. OnEnabled picks the moves limitation to watch and subscribes to nothing if there
 * is none. From then on each change of the moves goes to OnMovesChanged, which either restores the
 * default pitch or starts Accelerate. The end of the level, won or lost, stops that routine.
 */
#include "match3/rules/feedback/MusicSpeedController.h"

#include "core/app/di/DependencyContainer.h"
#include "core/presentation/sound/AudioSourceProviderController.h"
#include "core/presentation/sound/AudioSystemPlayer.h"
#include "engine/SceneObject.h"
#include "engine/TypeBuilder.h"
#include "engine/content/FieldValue.h"
#include "match3/levels/completion/LevelCompletionSystem.h"
#include "match3/levels/requirements/LimitationsSystem.h"
#include "match3/levels/requirements/MovesLimitInstance.h"

#include <algorithm>

namespace Morvane::Match3 {

REGISTER_TYPE(MusicSpeedController);

void MusicSpeedController::Describe(Engine::TypeBuilder<MusicSpeedController>& type)
{
    type.Field("_movesThreshold", &MusicSpeedController::_movesThreshold)
        .Field("_transitDuration", &MusicSpeedController::_transitDuration)
        .Field("_curve", &MusicSpeedController::_curve)
        .Field("_defaultPitch", &MusicSpeedController::_defaultPitch)
        .Field("_thresholdPitch", &MusicSpeedController::_thresholdPitch);
}

void MusicSpeedController::InjectDependencies(Core::DependencyContainer& container)
{
    const auto music = container.Resolve<Core::AudioSourceProviderController>("BackgroundMusicPlayer");
    _music = music->GetObject().Get<Core::AudioSystemPlayer>();
    container.Resolve(_limitationsSystem, _levelCompletionSystem);
}

void MusicSpeedController::OnEnabled()
{
    for (const auto& limitation : _limitationsSystem->GetLimitations())
        if ((_moves = std::dynamic_pointer_cast<MovesLimitationInstance>(limitation)))
            break;
    // The cast also accepts null, so a level without a moves limitation passes through here to the
    // return below.
    if (dynamic_cast<MovesLimitInstance*>(_moves.get()))
        _moves = nullptr; // using up the moves of a bonus level is no danger
    if (!_moves)
        return;
    _moves->Changed.Add(WhileEnabled(this), &MusicSpeedController::OnMovesChanged);
    _levelCompletionSystem->AddLevelFailingEventHandler({ WhileEnabled(this), &MusicSpeedController::OnLevelFailing },
        LevelFailingEventReceivingOrder::LevelFailureHandler);
    _levelCompletionSystem->AddLevelSucceedingEventHandler(
        { WhileEnabled(this), &MusicSpeedController::OnLevelSucceeding },
        LevelSucceedingEventReceivingOrder::ExitButton);
}

void MusicSpeedController::OnDisabled() { _moves = nullptr; }

void MusicSpeedController::OnMovesChanged()
{
    // The threshold itself counts as few: with 5, six remaining moves give the default pitch and
    // five start the acceleration. The two checks after it keep further moves from restarting a
    // transition that is running or already complete.
    if (_moves->GetRemainingMoves() > _movesThreshold)
        _music->SetPitch(_defaultPitch);
    else if (!_acceleration.IsRunning() && _music->GetPitch() < _thresholdPitch)
        _acceleration = Start(Accelerate());
}

Engine::Routine MusicSpeedController::Accelerate()
{
    for (float time = 0; time < _transitDuration;) {
        // The awaited frame time is added and cut off at the duration, so the curve is never asked
        // beyond 1: with a duration of 1 and frames of 0.4, the steps are 0.4, 0.8 and 1.
        time = std::min(time + co_await Engine::NextFrame(), _transitDuration);
        _music->SetPitch(std::lerp(_defaultPitch, _thresholdPitch, _curve.Evaluate(time / _transitDuration)));
    }
    // Makes the end exact even if the curve doesn't finish at 1, and sets the pitch at once when
    // the duration is 0 and the loop never runs.
    _music->SetPitch(_thresholdPitch);
}

}
