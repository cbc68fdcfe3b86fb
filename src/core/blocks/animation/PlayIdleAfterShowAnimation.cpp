/*
 * Listens to the player on its own object while enabled and answers the end of one animation by
 * starting the idle one.
 */
#include "core/blocks/animation/PlayIdleAfterShowAnimation.h"

#include "engine/SceneObject.h"
#include "engine/TypeBuilder.h"
#include "engine/content/FieldValue.h"

namespace Morvane::Core {

REGISTER_TYPE(PlayIdleAfterShowAnimation);

void PlayIdleAfterShowAnimation::Describe(Engine::TypeBuilder<PlayIdleAfterShowAnimation>& type)
{
    type.Field("_looped", &PlayIdleAfterShowAnimation::_looped);
}

void PlayIdleAfterShowAnimation::OnEnabled()
{
    _animation = GetObject().Get<ISimpleAnimationPlayer>();
    // The player must exist, as it is used unchecked.
    _animation->AnimationFinished.Add(WhileEnabled(this), &PlayIdleAfterShowAnimation::OnAnimationFinished);
}

void PlayIdleAfterShowAnimation::OnAnimationFinished(ISimpleAnimationPlayer& player, SimpleAnimationType type)
{
    // After Show it idles once. With `_looped` the end of Idle starts Idle again; the end of Hide
    // starts nothing.
    if (type == SimpleAnimationType::Show || (type == SimpleAnimationType::Idle && _looped))
        player.Play(SimpleAnimationType::Idle);
}

}
