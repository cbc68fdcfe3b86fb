/*
 * Plays a bubble's animations in turn: show, idle, hide. Hide can cut in at any time by setting a
 * flag that ends the waiting.
 */
#include "game/needs/TimedNeedPresenter.h"

#include "engine/SceneObject.h"
#include "engine/TypeBuilder.h"

namespace Morvane::Game {

REGISTER_TYPE(TimedNeedPresenter);

void TimedNeedPresenter::Init() { _simpleAnimationPlayer = GetObject().Get<Core::ISimpleAnimationPlayer>(); }

// The queue waits for a bubble whose pet may be unloaded meanwhile, and the bubble with it.
Engine::Routine TimedNeedPresenter::Present()
{
    const Engine::Ref self = this;
    // Cleared so that a bubble dismissed in an earlier showing can appear again.
    _isDismissed = false;
    GetObject().SetActive(true);
    co_await Play(Core::SimpleAnimationType::Show);
    if (self)
        co_await Play(Core::SimpleAnimationType::Idle);
    // After a dismissal Hide has already dealt with the hiding, so it is not started twice.
    if (self && !_isDismissed)
        co_await HideNow();
}

void TimedNeedPresenter::Hide()
{
    _isDismissed = true;
    if (GetObject().IsActive())
        Start(HideNow());
    else
        GetObject().SetActive(false);
}

Engine::Routine TimedNeedPresenter::Play(Core::SimpleAnimationType type)
{
    const Engine::Ref self = this;
    // The test of self comes first, so no member is read once the bubble is gone. An animation
    // that does not start is not waited for.
    if (!_isDismissed && _simpleAnimationPlayer->Play(type))
        co_await Engine::Until([this, self] { return !self || _isDismissed || !_simpleAnimationPlayer->IsPlaying(); });
}

Engine::Routine TimedNeedPresenter::HideNow()
{
    const Engine::Ref self = this;
    if (_simpleAnimationPlayer->Play(Core::SimpleAnimationType::Hide))
        co_await Engine::Until([this, self] { return !self || !_simpleAnimationPlayer->IsPlaying(); });
    if (self)
        GetObject().SetActive(false);
}

}
