#pragma once

#include "core/app/di/IInjectable.h"
#include "engine/fsm/FsmStep.h"
#include "game/pet/PetModifier.h"

#include <vector>

namespace Morvane::Game {

class PetController;
class PetManager;

/// Changes what the pet at home has.
class PetModifiersAction : public Engine::FsmStep, public Core::IInjectable {
public:
    static void Describe(Engine::TypeBuilder<PetModifiersAction>& type);

private:
    void InjectDependencies(Core::DependencyContainer& container) final;
    void OnEnter() final;
    virtual void Change(PetController& pet, const Engine::AssetRef<PetModifier>& modifier) = 0;

    std::vector<Engine::AssetRef<PetModifier>> _petStateModifiers;

    Engine::Ref<PetManager> _petManager;
};

/// The pet has it from now on.
class ActivityActionAddPetModifier final : public PetModifiersAction {
public:
    static void Describe(Engine::TypeBuilder<ActivityActionAddPetModifier>& type);

private:
    void Change(PetController& pet, const Engine::AssetRef<PetModifier>& modifier) override;
};

/// It will not come back. What is seen of it on the pet stays until somebody takes it away.
class ActivityActionRemovePetModifier final : public PetModifiersAction {
public:
    static void Describe(Engine::TypeBuilder<ActivityActionRemovePetModifier>& type);

private:
    void Change(PetController& pet, const Engine::AssetRef<PetModifier>& modifier) override;
};

}
