/*
 * At each model update, activates one of two views by whether the requirement is reached, and
 * raises a wired event if it is.
 */
#include "match3/blocks/ReachedStateSwitcher.h"

#include "core/presentation/animation/SimpleAnimation.h"
#include "engine/TypeBuilder.h"

namespace Morvane::Match3 {

REGISTER_TYPE(ReachedStateSwitcher);

void ReachedStateSwitcher::Describe(Engine::TypeBuilder<ReachedStateSwitcher>& type)
{
    type.Field("_notReachedStateView", &ReachedStateSwitcher::_notReachedStateView)
        .Field("_reachedStateView", &ReachedStateSwitcher::_reachedStateView)
        .Field("_reached", &ReachedStateSwitcher::_reached);
}

void ReachedStateSwitcher::UpdateModel()
{
    const bool isReached = GetSourceModel()->IsReached();
    // Comes before the views change, and again at each update that finds the goal reached.
    if (isReached)
        _reached.Raise();
    const auto show = [](const Engine::Ref<Engine::SceneObject>& view, bool isShown) {
        if (!view)
            return;
        // Activated before its animation is played; a view being hidden plays none.
        view->SetActive(isShown);
        if (const auto animation = view->Get<Core::SimpleAnimation>(); animation && isShown)
            animation->Play(Core::SimpleAnimationType::Show);
    };
    show(_reachedStateView, isReached);
    show(_notReachedStateView, !isReached);
}

}
