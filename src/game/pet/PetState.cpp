#include "game/pet/PetState.h"

#include "core/state/State.h"
#include "core/state/synchronizers/AssetSynchronizer.h"

#include <algorithm>

namespace Morvane::Game {

PetState::PetState(std::string petId, Engine::AssetRef<PetModifiersContainer> knownModifiers)
    : _petId(std::move(petId))
    , _knownModifiers(std::move(knownModifiers))
{
}

void PetState::Add(const Engine::AssetRef<PetModifier>& modifier)
{
    if (std::ranges::find(_modifiers, modifier) == _modifiers.end())
        _modifiers.push_back(modifier);
}

void PetState::Remove(const Engine::AssetRef<PetModifier>& modifier) { std::erase(_modifiers, modifier); }

void PetState::Sync(Core::State& state)
{
    Core::AssetSynchronizer<PetModifier> byGuid(*_knownModifiers);
    state.Sync("Modifiers", _modifiers, byGuid);
}

}
