/*
 * Keeps the list of a pet's tufts, which are added and removed one by one, and disposes of their
 * objects together when the pet's container goes.
 */
#include "game/pet/PetFluffContainer.h"

#include "core/app/di/DependencyContainer.h"
#include "core/app/di/Instantiator.h"
#include "core/util/ListUtils.h"
#include "engine/TypeBuilder.h"
#include "game/pet/FluffController.h"

#include <utility>

namespace Morvane::Game {

REGISTER_TYPE(PetFluffContainer);

void PetFluffContainer::Describe(Engine::TypeBuilder<PetFluffContainer>& type)
{
    type.Field("_fluffsParent", &PetFluffContainer::_fluffsParent);
}

void PetFluffContainer::InjectDependencies(Core::DependencyContainer& container) { container.Resolve(_instantiator); }

void PetFluffContainer::Dispose()
{
    // The field is emptied first, so a RemoveFluff called during disposal does not change the list
    // being walked.
    for (const auto& fluff : std::exchange(_fluffs, {}))
        _instantiator->DisposeGameObject(fluff->GetObject());
}

void PetFluffContainer::AddFluff(FluffController& fluff) { Core::ListUtils::AddUnique(_fluffs, &fluff); }

void PetFluffContainer::RemoveFluff(FluffController& fluff) { std::erase(_fluffs, &fluff); }

}
