/*
 * Gives the bubbles a random look, lets them stand for the delay, then plays the sound and the
 * hiding animation and disposes of the object.
 */
#include "game/care/wash/AutoDestroyableAttachedBubbles.h"

#include "engine/TypeBuilder.h"

namespace Morvane::Game {

REGISTER_TYPE(AutoDestroyableAttachedBubbles);

void AutoDestroyableAttachedBubbles::Describe(Engine::TypeBuilder<AutoDestroyableAttachedBubbles>& type)
{
    type.Field("_destroyDelay", &AutoDestroyableAttachedBubbles::_destroyDelay)
        .Field("_simpleAnimation", &AutoDestroyableAttachedBubbles::_simpleAnimation)
        .Field("_hideSound", &AutoDestroyableAttachedBubbles::_hideSound)
        .Field("_bubbles", &AutoDestroyableAttachedBubbles::_bubbles);
}

Engine::Routine AutoDestroyableAttachedBubbles::Live()
{
    _bubbles.Randomize();
    co_await Engine::Seconds(_destroyDelay);
    _hideSound->Play();
    // Only the animation is waited for; the object goes when it ends, whatever the sound is doing.
    co_await _simpleAnimation->PlayToEnd(Core::SimpleAnimationType::Hide);
    DisposeObject();
}

}
