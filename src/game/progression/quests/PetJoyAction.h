#pragma once

#include "core/app/di/IInjectable.h"
#include "core/state/items/TransformLookupId.h"
#include "engine/fsm/FsmStep.h"

namespace Morvane::Core {
class Instantiator;
class TransformLookupSystem;
}

namespace Morvane::Game {

/// Shows how the pet enjoys what is done for it: its own joy, and perhaps an effect around it.
class PetJoyAction final : public Engine::FsmStep, public Core::IInjectable {
public:
    static void Describe(Engine::TypeBuilder<PetJoyAction>& type);

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void OnEnter() override { FinishAfter(Enjoy()); }
    Engine::Routine Enjoy();

    Engine::AssetRef<Core::TransformLookupId> _pet;
    Engine::Ref<Engine::SceneObject> _effect;
    float _seconds = 2.5f;

    Engine::Ref<Core::TransformLookupSystem> _transformLookupSystem;
    Engine::Ref<Core::Instantiator> _instantiator;
};

}
