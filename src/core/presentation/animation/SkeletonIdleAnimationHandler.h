#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/util/MinMaxRange.h"
#include "engine/Routine.h"

#include <string>
#include <vector>

namespace Morvane::Engine {
class ClipPlayer;
}

namespace Morvane::Core {

/// Keeps a figure alive while nobody else moves it: its idle clip, then each of some others, never the same twice in a
/// row, and idle again. Whatever else plays is left to end.
class SkeletonIdleAnimationHandler final : public BaseBehaviour {
public:
    static void Describe(Engine::TypeBuilder<SkeletonIdleAnimationHandler>& type);

    /// Begins anew with these clips of its rig.
    void PlayAnimation(std::string idle, std::vector<std::string> additional);

private:
    void OnEnabled() override;
    void OnStart() override;
    void OnDisabled() override { StopAllRoutines(); }

    void PlayAnimation();
    Engine::Routine Live();
    bool CanPlay() const;
    size_t ChooseAdditional();

    std::string _idle;
    std::vector<std::string> _additional;
    bool _switchOnTime = false; ///< the idle clip plays for that long; otherwise once
    MinMaxRange _switchTime;

    Engine::Ref<Engine::ClipPlayer> _player;
    size_t _previous = size_t(-1);
};

}
