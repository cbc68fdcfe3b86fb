/*
 * Shows and hides a panel as boosters are taken up, used or put back. On waking it subscribes to
 * every booster system and to the glove, and all these events end in either the show or the hide
 * animation. The flag _isShown links the two.
 */
#include "game/ui/level/ActiveBoosterPresenter.h"

#include "core/app/di/DependencyContainer.h"
#include "core/presentation/animation/SimpleAnimation.h"
#include "core/presentation/presenters/PresenterHub.h"
#include "engine/TypeBuilder.h"
#include "match3/specials/boosters/GloveSystem.h"

#include <utility>

namespace Morvane::Game {

REGISTER_TYPE(ActiveBoosterPresenter);

void ActiveBoosterPresenter::Describe(Engine::TypeBuilder<ActiveBoosterPresenter>& type)
{
    type.Field("_animation", &ActiveBoosterPresenter::_animation);
}

void ActiveBoosterPresenter::InjectDependencies(Core::DependencyContainer& container)
{
    _boosters = container.ResolveList<Match3::BaseBoosterSystem>();
    container.Resolve(_glove);
}

void ActiveBoosterPresenter::OnWake()
{
    for (const auto& booster : _boosters) {
        // Captures the system itself and not the loop variable, which is gone when the event
        // comes.
        _subscriptions.push_back(booster->EnabledChanged.Add(
            [this, &system = *booster](bool isTaken) { OnTakenOrPutBack(system, isTaken); }));
        _subscriptions.push_back(booster->StrikingBegin.Add([this](auto&) { Hide(); }));
    }
    _subscriptions.push_back(_glove->SwapStarted.Add([this](auto&...) { Hide(); }));
}

void ActiveBoosterPresenter::OnTakenOrPutBack(const Match3::BaseBoosterSystem& system, bool isTaken)
{
    if (!isTaken)
        return Hide();
    _isShown = true;
    // The hub gets the item before the animation starts. Without an item the panel still appears,
    // with what the hub showed last.
    if (const auto& item = system.GetInventoryItem())
        GetObject().Get<Core::PresenterHub>()->Initialize(*item);
    _animation->Play(Core::SimpleAnimationType::Show);
}

void ActiveBoosterPresenter::Hide()
{
    // Several events can end one use, such as the strike and then the booster being disabled. Only
    // the first plays the animation.
    if (std::exchange(_isShown, false))
        _animation->Play(Core::SimpleAnimationType::Hide);
}

}
