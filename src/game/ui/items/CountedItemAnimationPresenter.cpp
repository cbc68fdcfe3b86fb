/*
 * Plays the clip player on the same object when a presented number differs from the one before;
 * equal numbers or a lacking player leave it still.
 */
#include "game/ui/items/CountedItemAnimationPresenter.h"

#include "engine/SceneObject.h"
#include "engine/TypeBuilder.h"
#include "engine/animation/ClipPlayer.h"

namespace Morvane::Game {

REGISTER_TYPE(CountedItemAnimationPresenter);

void CountedItemAnimationPresenter::InitInternal() { _animation = GetObject().Get<Engine::ClipPlayer>(); }

void CountedItemAnimationPresenter::UpdatePresenter(int newValue, int currentValue)
{
    if (newValue != currentValue && _animation)
        _animation->Play();
}

}
