/*
 * Rolls a toy with the player's drag and adds up the time in which it is moved fast enough. Each
 * drag report turns the toy, but only one above the threshold adds time and raises `Progressed`.
 * `Present` watches the same sum and ends when it reaches the required time.
 */
#include "game/care/play/ToyController.h"

#include "engine/Clock.h"
#include "engine/Transform.h"
#include "engine/TypeBuilder.h"

namespace Morvane::Game {

REGISTER_TYPE(ToyController);

void ToyController::Describe(Engine::TypeBuilder<ToyController>& type)
{
    type.Field("_transformGesture", &ToyController::_transformGesture)
        .Field("_playSoundAudioSystemPlayer", &ToyController::_playSoundAudioSystemPlayer)
        .Field("_transformedTime", &ToyController::_transformedTime)
        .Field("_minTransformThreshold", &ToyController::_minTransformThreshold)
        .Field("_minSoundTransformThreshold", &ToyController::_minSoundTransformThreshold)
        .Operation("OnTransformStart", &ToyController::OnTransformStart)
        .Operation("OnTransformFinished", &ToyController::OnTransformFinished);
}

void ToyController::OnEnabled()
{
    // Each enabling starts the play from zero.
    _transformedTimePast = 0;
    _transformGesture->Dragged.Add(WhileEnabled(this), &ToyController::OnTransform);
}

void ToyController::OnTransform()
{
    constexpr float DegreesOfUnit = 50;
    const auto way = _transformGesture->GetDelta();
    auto& toy = GetTransform();
    // A drag of 0.1 to the right turns the toy by -5 degrees.
    toy.SetLocalRotation(toy.GetLocalRotation() * Engine::Quaternion::AroundView(-way.X * DegreesOfUnit)); // it rolls
    const float squared = Dot(way, way);
    // The threshold is compared with the squared way, which saves a root: at 0.2, a way of (0.3,
    // 0.4) counts with 0.25, while (0.3, 0.3) does not with 0.18.
    if (squared > _minTransformThreshold) {
        // Adds the frame's time and not the distance, so dragging faster does not finish sooner.
        _transformedTimePast += Engine::Clock::GetDelta();
        Progressed.Raise(_transformedTimePast / _transformedTime);
    }
    if (squared > _minSoundTransformThreshold)
        _playSoundAudioSystemPlayer->Play();
}

Engine::Routine ToyController::Present()
{
    co_await Engine::Until([this] { return _transformedTimePast >= _transformedTime; });
}

}
