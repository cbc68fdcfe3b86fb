#pragma once

#include "core/app/di/IInjectable.h"
#include "engine/Routine.h"
#include "match3/board/views/ChipViewPart.h"

#include <string>
#include <vector>

namespace Morvane::Core {
class Instantiator;
class SkeletonIdleAnimationHandler;
}
namespace Morvane::Engine {
class ClipPlayer;
}

namespace Morvane::Match3 {

/// Base of views whose figure shows by its clips in which state the chip is: by what it has left, or has got. Taps are
/// answered by the `SkeletalChipPingPresenter` beside it.
class ChipStateSkeletalPresenter : public ChipViewPart, public Core::IInjectable {
public:
    static void Describe(Engine::TypeBuilder<ChipStateSkeletalPresenter>& type);

protected:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void OnWake() override;
    Core::Instantiator& GetInstantiator() const { return *_instantiator; }

    /// A state beyond the last group shows as that; one below 0 shows nothing.
    virtual int GetState(const ChipComponent& chip) const = 0;
    /// At once.
    void ShowState(int state);
    /// With the clip that leads there. A change that still runs gives way.
    void OnStateChanged();
    /// Something else that the figure does, in place of a change.
    Engine::Routine PlayToEnd(std::string animation);

private:
    struct AnimationsGroup {
        static void Describe(Engine::TypeBuilder<AnimationsGroup>& type);

        std::string IdleAnimation;
        std::string StateChangeAnimation;
        Engine::Ref<Engine::SceneObject> StateChangeEffect;
        std::vector<std::string> PeriodicAnimations; ///< now and then between the idle ones
        std::vector<std::string> PingAnimations;
    };

    const AnimationsGroup* FindGroup(int state) const;
    void ShowGroup(const AnimationsGroup& group) const;
    Engine::Routine Change(AnimationsGroup group);

    std::vector<AnimationsGroup> _animations; ///< by state

    Engine::Ref<Core::Instantiator> _instantiator;
    Engine::Ref<Engine::ClipPlayer> _player;
    Engine::Ref<Core::SkeletonIdleAnimationHandler> _idleAnimationHandler;
    Engine::RoutineHandle _change;
};

}
