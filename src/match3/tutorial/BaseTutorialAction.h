#pragma once

#include "core/app/controls/InputLockSystem.h"
#include "core/app/di/IDisposable.h"
#include "core/app/di/IInjectable.h"
#include "engine/fsm/FsmStep.h"

namespace Morvane::Match3 {

/// A step of a level's tutorial. While it runs the player can touch only what it is about.
class BaseTutorialAction : public Engine::FsmStep, public Core::IInjectable, public Core::IDisposable {
protected:
    using Targets = Core::InputLockSystem::Targets;

    void InjectDependencies(Core::DependencyContainer& container) override;

    /// The gestures that may be used meanwhile; without any nothing can be touched.
    virtual Targets GetInputTargets() const { return {}; }
    virtual void OnEnterInternal() = 0;
    /// Also when the level is left in the middle of the step.
    virtual void OnExitInternal() { }

    Core::Token LockInput(Targets allowed) const { return _inputLockSystem->LockTargets(std::move(allowed)); }

private:
    void OnEnter() final;
    void OnExit() final;
    void Dispose() final;

    Engine::Ref<Core::InputLockSystem> _inputLockSystem;
    Core::Token _inputLock;
};

}
