/*
 * Plays the show and hide animations of a tint and switches a list of components on and off around
 * them. Show and Hide go by the current state: a request already under way is ignored, one that
 * reverses a change still waiting for its frame cancels it, and the others start a coroutine
 * through Run. Each coroutine waits a frame, plays its animation to the end and settles, which
 * raises OnShown or OnHidden.
 */
#include "match3/tutorial/presenters/TutorialTintController.h"

#include "core/presentation/animation/SimpleAnimation.h"
#include "engine/SceneObject.h"
#include "engine/TypeBuilder.h"

namespace Morvane::Match3 {

REGISTER_TYPE(TutorialTintController);

void TutorialTintController::Describe(Engine::TypeBuilder<TutorialTintController>& type)
{
    type.Field("_componentsToEnable", &TutorialTintController::_componentsToEnable);
}

void TutorialTintController::OnWake() { _simpleAnimation = GetObject().Get<Core::SimpleAnimation>(); }

void TutorialTintController::OnDisabled()
{
    // Goes straight to Hidden without the animation and without raising OnHidden, so the next Show
    // starts from the beginning.
    _controllerState = State::Hidden;
    SetComponentsEnabled(false);
}

void TutorialTintController::Show()
{
    switch (_controllerState) {
    case State::PrepareShow:
    case State::Showing:
        return;
    case State::Shown:
    case State::PrepareHide:
        // Shown, then Hide and Show in one frame: PlayHide has got no further than its one-frame
        // wait, so stopping it leaves the picture as it was, and OnShown is raised at once.
        Stop(_change);
        return SettleIn(State::Shown);
    case State::Hiding:
    case State::Hidden:
        return Run(PlayShow());
    }
}

void TutorialTintController::Hide()
{
    switch (_controllerState) {
    case State::PrepareHide:
    case State::Hiding:
        return;
    case State::Hidden:
    case State::PrepareShow:
        Stop(_change);
        return SettleIn(State::Hidden);
    case State::Showing:
    case State::Shown:
        return Run(PlayHide());
    }
}

void TutorialTintController::Run(Engine::Routine routine)
{
    // One change at a time: Hide during Showing stops PlayShow here, and its OnShown is not
    // raised.
    Stop(_change);
    _change = Start(std::move(routine));
}

void TutorialTintController::SettleIn(State state)
{
    _controllerState = state;
    (state == State::Shown ? OnShown : OnHidden).Raise();
}

Engine::Routine TutorialTintController::PlayShow()
{
    _controllerState = State::PrepareShow;
    // Until the next frame the opposite request can still call this off, before anything is
    // enabled or played.
    co_await Engine::NextFrame();
    _controllerState = State::Showing;
    SetComponentsEnabled(true);
    _simpleAnimation->Play(Core::SimpleAnimationType::Show);
    co_await Engine::Until([this] { return !_simpleAnimation->IsPlaying(); });
    _change = {}; // whoever is told may ask for the next change
    SettleIn(State::Shown);
}

Engine::Routine TutorialTintController::PlayHide()
{
    _controllerState = State::PrepareHide;
    co_await Engine::NextFrame();
    _controllerState = State::Hiding;
    _simpleAnimation->Play(Core::SimpleAnimationType::Hide);
    co_await Engine::Until([this] { return !_simpleAnimation->IsPlaying(); });
    // Only after the animation, or the components would go dark while the tint is still fading.
    SetComponentsEnabled(false);
    // Cleared before the event, as in PlayShow: a listener that calls Show gets to Run, whose Stop
    // must not hit the routine that is still raising OnHidden.
    _change = {};
    SettleIn(State::Hidden);
}

void TutorialTintController::SetComponentsEnabled(bool isEnabled) const
{
    for (const auto& component : _componentsToEnable)
        if (component)
            component->SetEnabled(isEnabled);
}

}
