#pragma once

#include "core/util/KeyValueList.h"
#include "game/progression/quests/QuestAsset.h"

namespace Morvane::Game {

/// How each quest looks in the list of quests.
class QuestItemsPrefabsFactory final : public Core::BaseScriptableObject {
public:
    static void Describe(Engine::TypeBuilder<QuestItemsPrefabsFactory>& type);

    /// The common view for a quest without one of its own.
    const Engine::SceneObject& GetPrefab(const QuestAsset& quest) const;

private:
    Engine::Ref<Engine::SceneObject> _default;
    Core::KeyValueList<Engine::AssetRef<QuestAsset>, Engine::Ref<Engine::SceneObject>> _prefabsMap;
};

}
