#pragma once

#include "core/app/assets/AssetReference.h"
#include "core/state/variables/DataVariableAssets.h"
#include "core/util/ScriptableObjectContainer.h"
#include "engine/content/Template.h"
#include "game/pet/PetId.h"
#include "game/progression/chapters/ProgressionIds.h"
#include "game/progression/quests/QuestAsset.h"

#include <string>
#include <vector>

namespace Morvane::Game {

/// A chapter of the story: one pet and a machine that leads from episode to episode.
class ProgressionChapterData final : public Core::BaseScriptableObject {
public:
    static void Describe(Engine::TypeBuilder<ProgressionChapterData>& type);

    const Engine::AssetRef<ProgressionChapterId>& GetChapterId() const { return _chapterId; }
    const std::string& GetChapterName() const { return _chapterName; }
    /// Lives at home while the chapter is current.
    const Engine::AssetRef<PetId>& GetPet() const { return _pet; }
    /// With which its content comes; empty when the game always has it.
    const std::string& GetPack() const { return _pack; }
    /// None while the pack is missing.
    const Core::AssetReference<Engine::Template>& GetChapterFSMPrefab() const { return _chapterFSMPrefab; }
    const Engine::AssetRef<ProgressionEpisodeId>& GetDefaultEpisode() const { return _defaultEpisode; }
    const Engine::AssetRef<Core::DataVariableAssetEvent>& GetCompletionEventAsset() const
    {
        return _completionEventAsset;
    }
    /// Those of all its episodes.
    const std::vector<Engine::AssetRef<QuestGroup>>& GetQuestGroups() const { return _questGroups; }

private:
    Engine::AssetRef<ProgressionChapterId> _chapterId;
    std::string _chapterName;
    Engine::AssetRef<PetId> _pet;
    std::string _pack;
    Core::AssetReference<Engine::Template> _chapterFSMPrefab;
    Engine::AssetRef<ProgressionEpisodeId> _defaultEpisode;
    Engine::AssetRef<Core::DataVariableAssetEvent> _completionEventAsset;
    std::vector<Engine::AssetRef<QuestGroup>> _questGroups;
};

/// All chapters, in the order of the story.
class ProgressionChapterDataContainer final : public Core::ScriptableObjectContainer<ProgressionChapterData> { };

}
