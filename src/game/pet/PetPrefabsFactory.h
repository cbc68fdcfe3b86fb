#pragma once

#include "core/app/assets/AssetReference.h"
#include "core/app/async/GroupAsyncProcess.h"
#include "core/util/KeyValueList.h"
#include "engine/content/Template.h"
#include "game/pet/PetId.h"

namespace Morvane::Game {

/// The body of each pet, for one place of the game.
class PetPrefabsFactory final : public Core::BaseScriptableObject {
public:
    static void Describe(Engine::TypeBuilder<PetPrefabsFactory>& type);

    /// Throws an ArgumentOutOfRangeError for a pet without one.
    const Core::AssetReference<Engine::Template>& GetPrefab(const Engine::AssetRef<PetId>& pet) const
    {
        return _prefabsMap.Get(pet);
    }
    /// Hands the body over once it is loaded, unless its owner is gone by then.
    template <class Owner>
    Core::AsyncProcess Load(
        const Engine::AssetRef<PetId>& pet, Owner& owner, void (Owner::*spawn)(const Engine::Template&)) const
    {
        const auto load = GetPrefab(pet).LoadAsync();
        return Core::SequentialAsyncProcess::Start(
            { { [load] { return load; } }, { [owner = Engine::Ref(&owner), spawn, load]() -> Core::AsyncProcess {
                 if (owner && load->GetAsset())
                     ((*owner).*spawn)(*load->GetAsset());
                 return nullptr;
             } } });
    }

private:
    Core::KeyValueList<Engine::AssetRef<PetId>, Core::AssetReference<Engine::Template>> _prefabsMap;
};

}
