#pragma once

#include "core/app/assets/AssetReference.h"
#include "core/util/KeyValueList.h"
#include "engine/content/Template.h"
#include "game/pet/PetId.h"

namespace Morvane::Game {

/// The body of each pet.
class PetPrefabsFactory final : public Core::BaseScriptableObject {
public:
    static void Describe(Engine::TypeBuilder<PetPrefabsFactory>& type);

    /// Throws an ArgumentOutOfRangeError for a pet without one.
    const Core::AssetReference<Engine::Template>& GetPrefab(const Engine::AssetRef<PetId>& pet) const
    {
        return _prefabsMap.Get(pet);
    }

private:
    Core::KeyValueList<Engine::AssetRef<PetId>, Core::AssetReference<Engine::Template>> _prefabsMap;
};

}
