#pragma once

#include "core/app/BaseBehaviour.h"
#include "engine/animation/AnimatorNotices.h"
#include "engine/content/WiredEvent.h"

#include <string>

namespace Morvane::Engine {
class SkeletonPlayer;
}

namespace Morvane::Core {

/// Lets the animator beside it choose what a figure does: each marked state plays the clip of the rig that is named
/// like the state's own clip, or like the state, and passes into it in the time of the animator's transition. With a
/// suffix, a variant of each clip: "walk" becomes "walk-wet". Events within its clips call `OnEventOccured`.
class AnimatorToSkeletalController final : public BaseBehaviour, public Engine::IAnimatorStateEnterHandler {
public:
    static void Describe(Engine::TypeBuilder<AnimatorToSkeletalController>& type);

    const std::string& GetAnimationSuffix() const { return _animationSuffix; }
    /// What plays goes on in its new variant, from the same moment; without one nothing changes.
    void SetAnimationSuffix(std::string suffix);
    void OnEventOccured(const std::string& name) { _eventHandler.Raise(name); }

private:
    void OnStart() override;
    void OnStateEnter(Engine::Animator& animator, const Engine::AnimatorState& state) override;
    Engine::Ref<Engine::SkeletonPlayer> GetPlayer() const;

    std::string _defaultAnimation; ///< for states without a clip in the rig
    std::string _animationSuffix;
    Engine::WiredEvent<std::string> _eventHandler;
};

}
