#include "game/pet/PetState.h"

#include "core/state/State.h"
#include "core/state/synchronizers/AssetSynchronizer.h"
#include "core/util/ListUtils.h"

namespace Morvane::Game {

PetState::PetState(std::string petId, Engine::AssetRef<PetModifiersContainer> knownModifiers)
    : _petId(std::move(petId))
    , _knownModifiers(std::move(knownModifiers))
{
}

void PetState::Add(const Engine::AssetRef<PetModifier>& modifier) { Core::ListUtils::AddUnique(_modifiers, modifier); }

void PetState::Remove(const Engine::AssetRef<PetModifier>& modifier) { std::erase(_modifiers, modifier); }

void PetState::Sync(Core::State& state)
{
    Core::AssetSynchronizer<PetModifier> byGuid(*_knownModifiers);
    state.Sync("Modifiers", _modifiers, byGuid);
}

}
