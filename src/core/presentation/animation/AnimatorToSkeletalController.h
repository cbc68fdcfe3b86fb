#pragma once

#include "core/app/BaseBehaviour.h"
#include "engine/animation/AnimatorNotices.h"

#include <string>

namespace Morvane::Engine {
class ClipPlayer;
}

namespace Morvane::Core {

/// Lets the animator beside it choose what a figure does: each marked state plays the clip of the rig that is named
/// like the state's own clip, or like the state. With a suffix, a variant of each clip: "walk" becomes "walk-wet".
class AnimatorToSkeletalController final : public BaseBehaviour, public Engine::IAnimatorStateEnterHandler {
public:
    static void Describe(Engine::TypeBuilder<AnimatorToSkeletalController>& type);

    const std::string& GetAnimationSuffix() const { return _animationSuffix; }
    /// What plays goes on in its new variant, from the same moment; without one nothing changes.
    void SetAnimationSuffix(std::string suffix);

private:
    void OnStart() override;
    void OnStateEnter(Engine::Animator& animator, const Engine::AnimatorState& state) override;
    Engine::Ref<Engine::ClipPlayer> GetPlayer() const;

    std::string _defaultAnimation; ///< for states without a clip in the rig
    std::string _animationSuffix;
};

}
