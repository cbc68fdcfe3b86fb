/*
 * Passes the progress of the SimpleAnimation beside it on to a list of targets. Start, update and
 * finish all lead into OnAnimationUpdated, which drops other animation types and calls the
 * subclass's ApplyTweening for each target that is set.
 */
#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/presentation/animation/SimpleAnimation.h"
#include "engine/SceneObject.h"
#include "engine/TypeBuilder.h"

#include <vector>

namespace Morvane::Core {

/// Changes many parts of an object along with one of the animations of the player beside it.
template <class Target>
class SimpleAnimationTweener : public BaseBehaviour {
public:
    static void Describe(Engine::TypeBuilder<SimpleAnimationTweener>& type)
    {
        type.Field("_animationType", &SimpleAnimationTweener::_animationType)
            .Field("_targets", &SimpleAnimationTweener::_targets);
    }

private:
    virtual void ApplyTweening(Target& target, float normalizedTime) = 0;

    void OnWake() override
    {
        const auto animation = GetObject().template Get<SimpleAnimation>();
        animation->AnimationStarted.Add(this, &SimpleAnimationTweener::OnAnimationStarted);
        animation->AnimationUpdated.Add(this, &SimpleAnimationTweener::OnAnimationUpdated);
        animation->AnimationFinished.Add(this, &SimpleAnimationTweener::OnAnimationFinished);
    }

    // The first update comes only after a frame has passed, so this puts the targets at their
    // beginning before that.
    void OnAnimationStarted(SimpleAnimationType type) { OnAnimationUpdated(type, 0); }
    // Brings the targets to their end when a skip has left out the last update. An interrupted
    // animation raises no finish, so its targets stay where the last update put them.
    void OnAnimationFinished(ISimpleAnimationPlayer&, SimpleAnimationType type) { OnAnimationUpdated(type, 1); }
    void OnAnimationUpdated(SimpleAnimationType type, float normalizedTime)
    {
        if (type != _animationType)
            return;
        for (const auto& target : _targets)
            if (target)
                ApplyTweening(*target, normalizedTime);
    }

    SimpleAnimationType _animationType = SimpleAnimationType::Show;
    std::vector<Engine::Ref<Target>> _targets;
};

}
