#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInjectable.h"

namespace Morvane::Game {

class PetManager;

/// Mud on a thing beside the pet: the picture fades as the pet is washed.
class WashedWithPet final : public Core::BaseBehaviour, public Core::IInjectable {
public:
    static void Describe(Engine::TypeBuilder<WashedWithPet>& type);

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void OnUpdate() override;

    std::string _rendererName = "Fur";
    std::string _dirtFactorParamName = "_DirtFactor";
    float _dirtiest = 1; ///< with so much dirt on the pet, all the mud is there

    Engine::Ref<PetManager> _petManager;
};

}
