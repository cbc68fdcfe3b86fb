/*
 * Holds a pet's modifiers without duplicates and lets changes be tried: `TryChanges` sets the
 * present list aside, and the token it returns puts that list back.
 */
#include "game/pet/PetState.h"

#include "core/state/State.h"
#include "core/state/synchronizers/AssetSynchronizer.h"
#include "core/util/ListUtils.h"

#include <utility>

namespace Morvane::Game {

PetState::PetState(std::string petId, Engine::AssetRef<PetModifiersContainer> knownModifiers)
    : _petId(std::move(petId))
    , _knownModifiers(std::move(knownModifiers))
{
}

bool PetState::Add(const Engine::AssetRef<PetModifier>& modifier)
{
    return Core::ListUtils::AddUnique(_modifiers, modifier);
}

void PetState::Remove(const Engine::AssetRef<PetModifier>& modifier) { std::erase(_modifiers, modifier); }

Core::Token PetState::TryChanges()
{
    _beforeChanges = _modifiers;
    return Core::Token([state = Engine::Ref(*this)] {
        // After `KeepChanges` nothing is set aside, so the token then leaves the modifiers alone.
        if (state && state->_beforeChanges)
            state->_modifiers = *std::exchange(state->_beforeChanges, {});
    });
}

void PetState::Sync(Core::State& state)
{
    Core::AssetSynchronizer<PetModifier> byGuid(*_knownModifiers);
    // During a trial the list from before it is synchronized, so tried modifiers stay out of the
    // save.
    state.Sync("Modifiers", _beforeChanges ? *_beforeChanges : _modifiers, byGuid);
}

}
