/*
 * Flies a dropper to a place and lets a drop fall, as two routines that a game can await in turn.
 * No gesture moves it, so its PutDown has nothing to do.
 */
#include "game/care/DropperController.h"

#include "engine/Transform.h"
#include "engine/TypeBuilder.h"
#include "engine/animation/Animator.h"
#include "engine/animation/Tween.h"
#include "engine/graphics/ParticleSystem.h"

namespace Morvane::Game {

REGISTER_TYPE(DropperController);

void DropperController::Describe(Engine::TypeBuilder<DropperController>& type)
{
    type.Base<CareTool>()
        .Field("_dropHealTriggerName", &DropperController::_dropHealTriggerName)
        .Field("_flightTime", &DropperController::_flightTime)
        .Field("_dropTime", &DropperController::_dropTime)
        .Field("_splash", &DropperController::_splash)
        .Field("_splashDropsCount", &DropperController::_splashDropsCount)
        .Field("_audioSystemPlayer", &DropperController::_audioSystemPlayer);
}

Engine::Routine DropperController::FlyTo(Engine::Vector2 place)
{
    const Engine::Vector3 target { place.X, place.Y, GetTransform().GetPosition().Z };
    co_await Engine::Finished(
        Engine::Tweens::Move(GetTransform(), target, _flightTime).SetEasing(Engine::Easing::Kind::InOutQuad));
}

Engine::Routine DropperController::MakeDrop()
{
    GetAnimator().SetTrigger(_dropHealTriggerName);
    // The splash and its sound wait for a fixed time, not for a state of the animator, so
    // _dropTime has to match the fall in the animation; with 0.3 they come 0.3 seconds after the
    // trigger.
    co_await Engine::Seconds(_dropTime);
    _splash->Emit(_splashDropsCount);
    _audioSystemPlayer->Play();
}

}
