#pragma once

#include "core/app/di/IInjectable.h"
#include "engine/Asset.h"
#include "engine/fsm/FsmStep.h"

namespace Morvane::Core {
class Instantiator;
}

namespace Morvane::Game {

class PetManager;

/// Shows how the pet enjoys what is done for it: its own joy, and perhaps an effect around it.
class PetJoyAction final : public Engine::FsmStep, public Core::IInjectable {
public:
    static void Describe(Engine::TypeBuilder<PetJoyAction>& type);

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void OnEnter() override { FinishAfter(Enjoy()); }
    Engine::Routine Enjoy();

    Engine::Ref<Engine::SceneObject> _effect;
    float _seconds = 2.5f;

    Engine::Ref<PetManager> _petManager;
    Engine::Ref<Core::Instantiator> _instantiator;
};

}
