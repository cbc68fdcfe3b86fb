#pragma once

#include "core/app/assets/AssetReference.h"
#include "core/util/KeyValueList.h"
#include "engine/content/Template.h"
#include "game/rooms/decorations/DecorationIds.h"

namespace Morvane::Game {

/// Which template belongs to which id.
template <class Id>
class DecorationTemplates : public Core::BaseScriptableObject {
public:
    static void Describe(Engine::TypeBuilder<DecorationTemplates>& type)
    {
        type.Field("_prefabsMap", &DecorationTemplates::_prefabsMap);
    }

    /// Empty for an id without one.
    Core::AssetReference<Engine::Template> GetPrefab(const Engine::AssetRef<Id>& id) const
    {
        return _prefabsMap.GetOrDefault(id);
    }

private:
    Core::KeyValueList<Engine::AssetRef<Id>, Core::AssetReference<Engine::Template>> _prefabsMap;
};

/// The button over each decoration that lets the player change it.
class DecorationPrefabsFactory final : public DecorationTemplates<DecorationId> { };

/// The button with which each look is chosen.
class DecorationSkinPrefabsFactory final : public DecorationTemplates<DecorationSkinId> { };

/// The look itself.
class DecorationSkinModelFactory final : public DecorationTemplates<DecorationSkinId> { };

}
