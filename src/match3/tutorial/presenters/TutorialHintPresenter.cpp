/*
 * Plays the animations of a hint and replays the idle one when a pointer is released, as a
 * reminder. The animation is optional, and without it the presenter neither plays nor holds
 * anything up.
 */
#include "match3/tutorial/presenters/TutorialHintPresenter.h"

#include "core/presentation/animation/SimpleAnimation.h"
#include "engine/TypeBuilder.h"
#include "engine/World.h"
#include "engine/input/Pointers.h"

namespace Morvane::Match3 {

REGISTER_TYPE(TutorialHintPresenter);

void TutorialHintPresenter::Describe(Engine::TypeBuilder<TutorialHintPresenter>& type)
{
    type.Field("_simpleAnimation", &TutorialHintPresenter::_simpleAnimation);
}

void TutorialHintPresenter::OnWake()
{
    if (_simpleAnimation)
        _simpleAnimation->AnimationStopped.Add(this, &TutorialHintPresenter::OnAnimationStopped);
}

void TutorialHintPresenter::OnEnabled()
{
    Engine::World::Current().GetSystem<Engine::Pointers>().Released.Add(
        WhileEnabled(this), &TutorialHintPresenter::Remind);
}

void TutorialHintPresenter::Remind()
{
    // An animation that is still running, such as the showing one, is not cut off by the reminder.
    if (_simpleAnimation && !_simpleAnimation->IsPlaying())
        _simpleAnimation->Play(Core::SimpleAnimationType::Idle);
}

void TutorialHintPresenter::Play(Core::SimpleAnimationType type, Core::Hold& hold)
{
    // The hold is locked only if the animation did start, so nobody waits for one that never ran.
    if (_simpleAnimation && _simpleAnimation->Play(type))
        _hold = hold.Lock();
}

}
