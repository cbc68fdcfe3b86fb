#pragma once

#include "core/app/controls/GameControl.h"
#include "core/app/di/IInjectable.h"
#include "engine/Routine.h"
#include "match3/board/views/ChipViewPart.h"

#include <string>
#include <vector>

namespace Morvane::Core {
class GameControlsSystem;
}
namespace Morvane::Engine {
class ClipPlayer;
}

namespace Morvane::Match3 {

/// Lets the figure of a view answer a tap with one of its clips. Nothing else that it shows is broken off.
class SkeletalChipPingPresenter final : public ChipViewPart, public Core::IInjectable {
public:
    static void Describe(Engine::TypeBuilder<SkeletalChipPingPresenter>& type);

    /// At once, in place of those before.
    void SetAnimations(std::string idle, const std::vector<std::string>& pings);
    /// Also for gestures of its own that content wires.
    void PlayPingAnimation();

private:
    struct AnimationDelayPair {
        static void Describe(Engine::TypeBuilder<AnimationDelayPair>& type);

        std::string Animation;
        float Delay = 0;
    };

    void InjectDependencies(Core::DependencyContainer& container) override;
    void Listen(ChipComponent& chip) override;

    void OnTapped();
    Engine::Routine Play(AnimationDelayPair ping);
    bool IsResting() const;

    std::vector<AnimationDelayPair> _animations;
    std::string _idleAnimation;
    std::string _audioEventName = "Ping"; ///< for the view's sounds

    Engine::Ref<Core::GameControlsSystem> _gameControlsSystem;
    Core::GameControlRef _activityControl;
    Engine::Ref<Engine::ClipPlayer> _player;
};

}
