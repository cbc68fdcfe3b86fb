/*
 * One dropper visits the eyes in the order of the list. At each it waits for a press, lets a drop
 * fall, triggers the pet's reaction and lets Heal finish before it flies on. An eye whose point
 * the pet lacks is skipped without a press, and Complete runs only after the dropper is put away.
 */
#include "game/care/eyes/ActivityActionEyesRinsing.h"

#include "engine/Transform.h"
#include "engine/TypeBuilder.h"
#include "engine/animation/Animator.h"
#include "game/care/DropperController.h"
#include "game/pet/PetController.h"
#include "game/pet/PetDummyPointsProvider.h"

namespace Morvane::Game {

REGISTER_TYPE(ActivityActionEyesRinsing);

void ActivityActionEyesRinsing::Eye::Describe(Engine::TypeBuilder<Eye>& type)
{
    type.Field("point", &Eye::Point).Field("sickness", &Eye::Sickness);
}

void ActivityActionEyesRinsing::Describe(Engine::TypeBuilder<ActivityActionEyesRinsing>& type)
{
    type.Base<CareStep>()
        .Field("eyes", &ActivityActionEyesRinsing::_eyes)
        .Field("dropperTemplate", &ActivityActionEyesRinsing::_dropperTemplate)
        .Field("dropperOffset", &ActivityActionEyesRinsing::_dropperOffset)
        .Field("dropperGoToNextTargetDelay", &ActivityActionEyesRinsing::_dropperGoToNextTargetDelay)
        .Field("eyesCleanUpTime", &ActivityActionEyesRinsing::_eyesCleanUpTime)
        .Field("reactTriggerName", &ActivityActionEyesRinsing::_reactTriggerName);
}

Engine::Routine ActivityActionEyesRinsing::ActionRoutine()
{
    const auto dropper = Spawn(*_dropperTemplate).Get<DropperController>();
    co_await Begin();
    co_await dropper->Show();
    for (const auto& eye : _eyes) {
        const auto point = GetPet().GetObject().Get<PetDummyPointsProvider>()->Find(eye.Point);
        if (!point)
            continue;
        // Addresses are compared, so the loop has to bind by reference: a copy would never equal
        // the front, and the first eye would wait too.
        if (&eye != &_eyes.front())
            co_await Engine::Seconds(_dropperGoToNextTargetDelay);
        co_await dropper->FlyTo(point->GetPosition().Flat() + _dropperOffset);
        co_await WaitForPress(dropper->GetUiTransformTarget());
        co_await dropper->MakeDrop();
        GetPetAnimator().SetTrigger(_reactTriggerName);
        co_await Heal(eye.Sickness);
    }
    co_await PutAway(dropper);
    co_await Complete();
}

Engine::Routine ActivityActionEyesRinsing::Heal(PetLook sickness)
{
    // With 2 seconds and frames of half a second the look gets 0, 0.25, 0.5 and 0.75, and the line
    // below adds the exact 1. A time of 0 skips the loop and its division.
    for (float time = 0; time < _eyesCleanUpTime; time += co_await Engine::NextFrame())
        sickness.Show(GetPet(), time / _eyesCleanUpTime);
    sickness.Show(GetPet(), 1);
}

}
