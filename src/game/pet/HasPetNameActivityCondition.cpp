/*
 * Meets its condition when the configured pet has settings with a name that is not empty.
 */
#include "game/pet/HasPetNameActivityCondition.h"

#include "core/app/di/DependencyContainer.h"
#include "engine/TypeBuilder.h"
#include "game/pet/PetsSettings.h"

namespace Morvane::Game {

REGISTER_TYPE(HasPetNameActivityCondition);

void HasPetNameActivityCondition::Describe(Engine::TypeBuilder<HasPetNameActivityCondition>& type)
{
    type.Field("_petId", &HasPetNameActivityCondition::_petId);
}

void HasPetNameActivityCondition::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_petsSettings);
}

bool HasPetNameActivityCondition::ShouldBeActive() const
{
    // The settings are fetched only after HasSettings has confirmed them, so a pet without any
    // simply gives false.
    return _petsSettings->HasSettings(_petId) && !_petsSettings->GetSettings(_petId).Name.empty();
}

}
