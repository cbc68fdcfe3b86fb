#pragma once

#include "core/app/di/IInjectable.h"
#include "engine/Asset.h"
#include "engine/Easing.h"
#include "engine/Vector.h"
#include "engine/fsm/FsmStep.h"

#include <string>
#include <vector>

namespace Morvane::Game {

class PetController;
class PetManager;
class PetModifier;

/// A step that does something with the pet at home. It asks for the pet anew each time, since another may have come.
class BasePetStep : public Engine::FsmStep, public Core::IInjectable {
protected:
    PetController& GetPet() const;

private:
    void InjectDependencies(Core::DependencyContainer& container) final;

    Engine::Ref<PetManager> _petManager;
};

class ActivityActionPetAnimatorSetBool final : public BasePetStep {
public:
    static void Describe(Engine::TypeBuilder<ActivityActionPetAnimatorSetBool>& type);

private:
    void OnEnter() override;

    std::string _paramName;
    bool _paramValue = false;
};

class ActivityActionPetAnimatorSetFloat final : public BasePetStep {
public:
    static void Describe(Engine::TypeBuilder<ActivityActionPetAnimatorSetFloat>& type);

private:
    void OnEnter() override;

    std::string _paramName;
    float _paramValue = 0;
};

class ActivityActionPetAnimatorSetTrigger final : public BasePetStep {
public:
    static void Describe(Engine::TypeBuilder<ActivityActionPetAnimatorSetTrigger>& type);

private:
    void OnEnter() override;

    std::string _trigger;
};

/// Lasts until the pet's animator has come to a state.
class ActivityActionPetAnimatorWaitState final : public BasePetStep {
public:
    static void Describe(Engine::TypeBuilder<ActivityActionPetAnimatorWaitState>& type);

private:
    void OnEnter() override { FinishAfter(Wait()); }
    Engine::Routine Wait();

    std::string _stateName;
};

/// Turns the pet further by some degrees about each axis.
class ActivityActionPetRotate final : public BasePetStep {
public:
    static void Describe(Engine::TypeBuilder<ActivityActionPetRotate>& type);

private:
    void OnEnter() override { FinishAfter(Rotate()); }
    Engine::Routine Rotate();

    Engine::Vector3 _rotation;
    float _rotationTime = 0.5f;
    Engine::Easing _rotationEase;
};

/// The pet has them from now on.
class ActivityActionAddPetModifier final : public BasePetStep {
public:
    static void Describe(Engine::TypeBuilder<ActivityActionAddPetModifier>& type);

private:
    void OnEnter() override;

    std::vector<Engine::AssetRef<PetModifier>> _petStateModifiers;
};

/// They will not come back. What is seen of them on the pet stays until somebody takes it away.
class ActivityActionRemovePetModifier final : public BasePetStep {
public:
    static void Describe(Engine::TypeBuilder<ActivityActionRemovePetModifier>& type);

private:
    void OnEnter() override;

    std::vector<Engine::AssetRef<PetModifier>> _petStateModifiers;
};

}
