#include "game/needs/TimedNeedPresenter.h"

#include "engine/SceneObject.h"
#include "engine/TypeBuilder.h"

namespace Morvane::Game {

REGISTER_TYPE(TimedNeedPresenter);

void TimedNeedPresenter::Init() { _simpleAnimationPlayer = GetObject().Get<Core::ISimpleAnimationPlayer>(); }

Engine::Routine TimedNeedPresenter::Present()
{
    _isDismissed = false;
    GetObject().SetActive(true);
    co_await Play(Core::SimpleAnimationType::Show);
    co_await Play(Core::SimpleAnimationType::Idle);
    if (!_isDismissed)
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
    if (!_isDismissed && _simpleAnimationPlayer->Play(type))
        co_await Engine::Until([this] { return _isDismissed || !_simpleAnimationPlayer->IsPlaying(); });
}

Engine::Routine TimedNeedPresenter::HideNow()
{
    if (_simpleAnimationPlayer->Play(Core::SimpleAnimationType::Hide))
        co_await Engine::Until([this] { return !_simpleAnimationPlayer->IsPlaying(); });
    GetObject().SetActive(false);
}

}
