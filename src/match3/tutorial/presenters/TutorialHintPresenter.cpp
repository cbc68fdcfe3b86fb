#include "match3/tutorial/presenters/TutorialHintPresenter.h"

#include "core/presentation/animation/SimpleAnimation.h"
#include "engine/TypeBuilder.h"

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

void TutorialHintPresenter::Play(Core::SimpleAnimationType type, Core::Hold& hold)
{
    if (_simpleAnimation && _simpleAnimation->Play(type))
        _hold = hold.Lock();
}

}
