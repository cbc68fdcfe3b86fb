/*
 * Owns one state per decoration and puts them all into the save under the guids of their
 * decorations. Init first makes a state for everything in the container and then registers with
 * the save group. Later callers get the states by reference and change them in place, so the next
 * Sync picks up their changes.
 */
#include "game/rooms/decorations/DecorationsManager.h"

#include "core/app/di/DependencyContainer.h"
#include "core/app/di/Instantiator.h"
#include "core/state/KeySynchronizationFactory.h"
#include "core/state/saves/SaveGroup.h"
#include "core/state/synchronizers/AssetSynchronizer.h"
#include "engine/TypeBuilder.h"

namespace Morvane::Game {

REGISTER_TYPE(DecorationsManager);

void DecorationsManager::Describe(Engine::TypeBuilder<DecorationsManager>& type)
{
    type.Field("_decorationsContainer", &DecorationsManager::_decorationsContainer);
}

void DecorationsManager::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_instantiator, _saveGroup);
}

void DecorationsManager::Init()
{
    // Called for its side effect: GetState adds the missing entry. Registration comes after the
    // loop, so the map is already filled when the save group first learns of this manager.
    for (const auto& decoration : *_decorationsContainer)
        GetState(decoration);
    _saveGroup->RegisterSynchronizable("DecorationsManager", *this);
}

DecorationState& DecorationsManager::GetState(const Engine::AssetRef<DecorationId>& decoration)
{
    // Find gives a pointer to the shared pointer in the map, hence the two dereferences.
    if (const auto* state = _decorationStates.Find(decoration))
        return **state;
    const auto made = _instantiator->InstantiateObject<DecorationState>(decoration);
    _decorationStates.Add(decoration, made);
    // The map shares ownership of the new state, so the reference outlives the local pointer.
    return *made;
}

void DecorationsManager::Sync(Core::State& state)
{
    Core::AssetSynchronizer<DecorationId> keys(*_decorationsContainer);
    // The two functions are opposites: the first gets the guid from a state, the second finds the
    // decoration for a guid and makes a state for it, needed for entries that have no object yet.
    Core::KeySynchronizationFactory<DecorationState> byDecoration(
        [](const DecorationState& each) { return each.Id->GetGuid(); },
        [this](const std::string& guid) {
            return _instantiator->InstantiateObject<DecorationState>(
                Core::AssetSynchronizer<DecorationId>::Find(*_decorationsContainer, guid));
        });
    state.Sync("DecorationStates", _decorationStates, keys, byDecoration);
}

}
