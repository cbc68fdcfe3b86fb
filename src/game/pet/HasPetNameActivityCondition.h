#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInjectable.h"
#include "core/presentation/activity/IActivityCondition.h"
#include "game/pet/PetId.h"

namespace Morvane::Game {

class PetsSettings;

/// When the player has given the pet a name. Nobody is told of a change: whoever needs it asks again.
class HasPetNameActivityCondition final : public Core::BaseBehaviour,
                                          public Core::IActivityCondition,
                                          public Core::IInjectable {
public:
    static void Describe(Engine::TypeBuilder<HasPetNameActivityCondition>& type);

    bool ShouldBeActive() const override;

private:
    void InjectDependencies(Core::DependencyContainer& container) override;

    Engine::AssetRef<PetId> _petId;

    Engine::Ref<PetsSettings> _petsSettings;
};

}
