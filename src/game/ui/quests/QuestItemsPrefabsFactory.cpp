/*
 * Picks a quest's prefab by its asset and falls back to _default when the map has no entry or an
 * empty one, so _default must be set.
 */
#include "game/ui/quests/QuestItemsPrefabsFactory.h"

#include "engine/TypeBuilder.h"

namespace Morvane::Game {

REGISTER_TYPE(QuestItemsPrefabsFactory);

void QuestItemsPrefabsFactory::Describe(Engine::TypeBuilder<QuestItemsPrefabsFactory>& type)
{
    type.Field("_default", &QuestItemsPrefabsFactory::_default)
        .Field("_prefabsMap", &QuestItemsPrefabsFactory::_prefabsMap);
}

const Engine::SceneObject& QuestItemsPrefabsFactory::GetPrefab(const QuestAsset& quest) const
{
    const auto* own = _prefabsMap.Find(&quest);
    return own && *own ? **own : *_default;
}

}
