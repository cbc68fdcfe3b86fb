/*
 * Declares a base step that owns the curtains manager and the finishing rule, with two small steps
 * that differ only in the direction of the movement. The base entry and injection are final, so a
 * new variant can change nothing but Move.
 */
#pragma once

#include "core/app/di/IInjectable.h"
#include "engine/Ref.h"
#include "engine/fsm/FsmStep.h"

namespace Morvane::Game {

class CameraCurtainsManager;

/// Lasts until the curtains before the home have come to rest.
class BaseCameraCurtainsStep : public Engine::FsmStep, public Core::IInjectable {
public:
    static void Describe(Engine::TypeBuilder<BaseCameraCurtainsStep>& type);

private:
    void InjectDependencies(Core::DependencyContainer& container) final;
    void OnEnter() final;
    // Called once per entry; the returned routine decides how long the step lasts unless it
    // finishes immediately.
    virtual Engine::Routine Move(CameraCurtainsManager& curtains) = 0;

    bool _finishImmediately = false; ///< the curtains go on by themselves

    Engine::Ref<CameraCurtainsManager> _curtains;
};

class ActivityActionShowCameraCurtains final : public BaseCameraCurtainsStep {
private:
    Engine::Routine Move(CameraCurtainsManager& curtains) override;
};

class ActivityActionHideCameraCurtains final : public BaseCameraCurtainsStep {
private:
    Engine::Routine Move(CameraCurtainsManager& curtains) override;
};

}
