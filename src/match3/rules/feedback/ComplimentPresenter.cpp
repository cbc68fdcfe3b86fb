/*
 * Plays an animation and lets the caller wait for its end.
 */
#include "match3/rules/feedback/ComplimentPresenter.h"

#include "engine/TypeBuilder.h"
#include "engine/animation/ClipPlayer.h"

namespace Morvane::Match3 {

REGISTER_TYPE(ComplimentPresenter);

void ComplimentPresenter::Describe(Engine::TypeBuilder<ComplimentPresenter>& type)
{
    type.Field("_animation", &ComplimentPresenter::_animation);
}

Engine::Routine ComplimentPresenter::Play()
{
    _animation->Play();
    // An animation that has gone counts as finished, so the wait still ends.
    co_await Engine::Until([this] { return !_animation || !_animation->IsPlaying(); });
}

}
