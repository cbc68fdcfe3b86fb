/*
 * Listens to the name event and stores each name in the settings of the pet that came with it.
 * Injection must come first, because Init subscribes to the event found there.
 */
#include "game/pet/PetNameWriter.h"

#include "core/app/di/DependencyContainer.h"
#include "core/state/variables/DataVariablesManager.h"
#include "engine/TypeBuilder.h"
#include "game/pet/PetsSettings.h"

namespace Morvane::Game {

REGISTER_TYPE(PetNameWriter);

void PetNameWriter::Describe(Engine::TypeBuilder<PetNameWriter>& type)
{
    type.Field("_petNameChanged", &PetNameWriter::_petNameChanged);
}

void PetNameWriter::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_petsSettings);
    _nameChanged =
        container.Resolve<Core::DataVariablesManager>()->GetEventShared<Engine::AssetRef<PetId>, std::string>(
            _petNameChanged);
}

void PetNameWriter::Init() { _nameChanged->Add(this, &PetNameWriter::Write); }

void PetNameWriter::Write(Engine::AssetRef<PetId> pet, std::string name)
{
    // The name is this call's own copy, so it can be moved.
    _petsSettings->GetSettings(pet).Name = std::move(name);
}

}
