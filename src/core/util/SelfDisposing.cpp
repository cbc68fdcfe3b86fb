/*
 * Waits for the end of an effect and then takes its object away. The behaviours wait for different
 * signals, a routine, a notifier or an event, but all end in DisposeObject, which hands the object
 * to the injected instantiator; the injection must therefore come first.
 */
#include "core/util/SelfDisposing.h"

#include "core/app/di/Instantiator.h"
#include "core/app/notifiers/SkeletalAnimationsFinishNotifier.h"
#include "engine/Float.h"
#include "engine/Log.h"
#include "engine/TypeBuilder.h"
#include "engine/animation/ClipPlayer.h"
#include "engine/graphics/ParticleSystem.h"
#include "engine/graphics/TrailRenderer.h"

#include <algorithm>

namespace Morvane::Core {

REGISTER_TYPE(AnimationStopDestroyer);
REGISTER_TYPE(DestroyerBySkeletalAnimationsFinish);
REGISTER_TYPE(ParticleSystemDisposer);
REGISTER_TYPE(TrailRendererController);

void SelfDisposing::InjectDependencies(DependencyContainer& container) { container.Resolve(_instantiator); }

void SelfDisposing::DisposeObject() { _instantiator->DisposeGameObject(GetObject()); }

void AnimationStopDestroyer::OnEnabled()
{
    // The first wait is left to OnStart; later enablings begin their own.
    if (_isStarted)
        Start(WaitForAnimations());
}

void AnimationStopDestroyer::OnStart()
{
    _isStarted = true;
    Start(WaitForAnimations());
}

Engine::Routine AnimationStopDestroyer::WaitForAnimations()
{
    const auto players = GetObject().GetAllInChildren<Engine::ClipPlayer>(Engine::Inactive::Skipped);
    const auto getLongest = [&players] {
        float longest = 0;
        for (const auto& player : players)
            if (player && player->IsPlaying() && !player->GetPlaying()->IsLooping())
                longest = std::max(longest, player->GetPlaying()->GetLength());
        return longest;
    };
    bool hasPlayed = false;
    // Asks again after each wait, as another clip may play by then. It waits for the full length,
    // not the rest: clips of 1 and 3 seconds give one wait of 3.
    for (float length = getLongest(); !Engine::IsApproximately(length, 0); length = getLongest()) {
        hasPlayed = true;
        co_await Engine::Seconds(length);
    }
    // Finding nothing to wait for is logged, yet the object goes all the same.
    if (!hasPlayed)
        Engine::Log::Error("There are no suitable animation in hierarchy of " + GetObject().GetName() +
                ", AnimationStopDestroyer is useless. Check you have at least one non-looped auto-starting animation.",
            this);
    DisposeObject();
}

void DestroyerBySkeletalAnimationsFinish::OnStart()
{
    GetObject().Get<SkeletalAnimationsFinishNotifier>()->WaitForAnimationsFinish(
        { this, &DestroyerBySkeletalAnimationsFinish::DisposeObject });
}

void ParticleSystemDisposer::OnEnabled()
{
    GetObject().Get<Engine::ParticleSystem>()->Stopped.Add(WhileEnabled(this), &ParticleSystemDisposer::DisposeObject);
}

void TrailRendererController::OnParentChanged()
{
    // Further changes of parent while the trail fades start no second routine, and a new parent
    // does not stop the first.
    if (IsActiveAndEnabled() && !GetObject().GetParent() && !_fading.IsRunning())
        _fading = Start(Fade());
}

Engine::Routine TrailRendererController::Fade()
{
    co_await Engine::Seconds(GetObject().Get<Engine::TrailRenderer>()->GetTime());
    DisposeObject();
}

}
