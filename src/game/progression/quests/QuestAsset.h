#pragma once

#include "core/app/assets/AssetReference.h"
#include "core/app/controls/GameControlsMode.h"
#include "core/presentation/EventId.h"
#include "core/state/items/Price.h"
#include "core/state/variables/DataVariableAssets.h"
#include "core/util/ScriptableObjectContainer.h"
#include "engine/content/Template.h"
#include "engine/graphics/Picture.h"

#include <string>

namespace Morvane::Game {

/// Quests of one group are counted together.
class QuestGroup final : public Core::BaseScriptableObject { };

/// Something that the player does for his pet, and pays for.
class QuestAsset final : public Core::BaseScriptableObject {
public:
    static void Describe(Engine::TypeBuilder<QuestAsset>& type);

    /// The id of its text.
    const std::string& GetDisplayName() const { return _name; }
    /// None when it costs nothing.
    const Engine::AssetRef<Core::Price>& GetPrice() const { return _price; }
    /// What happens when the player starts it.
    const Core::AssetReference<Engine::Template>& GetActivityFSMPrefab() const { return _activityFSMPrefab; }
    const Core::GameControlsModeRef& GetActivityMode() const { return _activityMode; }
    const Engine::AssetRef<Core::EventId>& GetActivityStartEvent() const { return _activityStartEvent; }
    const Engine::AssetRef<QuestGroup>& GetQuestGroup() const { return _questGroup; }
    const Engine::AssetRef<Core::DataVariableAssetEvent>& GetQuestStateChanged() const { return _questStateChanged; }
    const Engine::AssetRef<Engine::Picture>& GetQuestIcon() const { return _questIconReference; }
    /// Without weight it does not count for the progress of its group.
    float GetWeight() const { return _weight; }

private:
    std::string _name;
    Engine::AssetRef<Core::Price> _price;
    Core::AssetReference<Engine::Template> _activityFSMPrefab;
    Core::GameControlsModeRef _activityMode;
    Engine::AssetRef<Core::EventId> _activityStartEvent;
    Engine::AssetRef<QuestGroup> _questGroup;
    Engine::AssetRef<Core::DataVariableAssetEvent> _questStateChanged;
    Engine::AssetRef<Engine::Picture> _questIconReference;
    float _weight = 1;
};

/// All quests of the game.
class QuestsContainer final : public Core::ScriptableObjectContainer<QuestAsset> { };

/// Names the variable with the quest that the player has started.
class DataVariableQuestAsset final : public Core::DataVariableAssetGeneric<Engine::AssetRef<QuestAsset>> { };

}
