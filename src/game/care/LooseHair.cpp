/*
 * Gives the particle system beside it the current pet's loose hair each time it is enabled.
 */
#include "game/care/LooseHair.h"

#include "core/app/di/DependencyContainer.h"
#include "engine/SceneObject.h"
#include "engine/TypeBuilder.h"
#include "engine/graphics/ParticleSystem.h"
#include "game/pet/PetController.h"
#include "game/pet/PetManager.h"

namespace Morvane::Game {

REGISTER_TYPE(LooseHair);

void LooseHair::InjectDependencies(Core::DependencyContainer& container) { container.Resolve(_petManager); }

void LooseHair::OnEnabled()
{
    // With no pet, or none of its hair to show, the system keeps the pictures it has.
    if (const auto pet = _petManager->GetCurrentPet(); pet && pet->GetLooseHair())
        GetObject().Get<Engine::ParticleSystem>()->SetPictures({ pet->GetLooseHair() });
}

}
