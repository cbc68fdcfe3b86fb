#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/presentation/sound/AudioSystemPlayer.h"
#include "engine/Event.h"
#include "engine/Routine.h"
#include "engine/input/DragGesture.h"

namespace Morvane::Game {

/// A toy that the player swings in front of the pet.
class ToyController final : public Core::BaseBehaviour {
public:
    static void Describe(Engine::TypeBuilder<ToyController>& type);

    /// The part of the play that is done; the last one may exceed 1.
    Engine::Event<float> Progressed;
    Engine::Event<> TransformStarted;
    Engine::Event<> TransformFinished;

    void OnTransformStart() { TransformStarted.Raise(); }
    void OnTransformFinished() { TransformFinished.Raise(); }

    /// Ends when the toy was moved long enough.
    Engine::Routine Present();

private:
    void OnEnabled() override;
    void OnTransform();

    Engine::Ref<Engine::DragGesture> _transformGesture;
    Engine::Ref<Core::AudioSystemPlayer> _playSoundAudioSystemPlayer;
    float _transformedTime = 5; ///< seconds of movement
    float _minTransformThreshold = 0.2f; ///< squared way of one report that counts
    float _minSoundTransformThreshold = 0.2f;

    float _transformedTimePast = 0;
};

}
