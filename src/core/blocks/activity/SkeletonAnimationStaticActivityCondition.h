/*
 * Declares a condition that holds whenever its notifier does not report a static animation.
 */
#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/notifiers/StaticAnimationStateNotifier.h"
#include "core/presentation/activity/IActivityCondition.h"

namespace Morvane::Core {

/// While the figure beside it moves.
class SkeletonAnimationStaticActivityCondition final : public BaseBehaviour, public IActivityCondition {
public:
    // Before OnStart, this answers from a notifier that has no clip player yet.
    bool ShouldBeActive() const override { return !_staticNotifier.IsStatic(); }

private:
    void OnStart() override;

    StaticAnimationStateNotifier _staticNotifier;
};

}
