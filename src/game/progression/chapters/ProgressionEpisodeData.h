/*
 * Holds what content says about one episode and hands it out read-only. ProgressionEpisodeAction
 * takes the id from here to find the saved state, and the two events to announce the episode and
 * to learn that it is over. What changes during play, such as the lock, isn't kept here but in
 * ProgressionEpisodeState.
 */
#pragma once

#include "core/app/assets/AssetReference.h"
#include "core/state/variables/DataVariableAssets.h"
#include "engine/content/Template.h"
#include "game/pet/PetModifier.h"
#include "game/progression/chapters/ProgressionIds.h"
#include "game/progression/quests/QuestAsset.h"

#include <string>
#include <vector>

namespace Morvane::Game {

/// A part of a chapter: the quests that it offers, and the machine that plays its scenes at home.
class ProgressionEpisodeData final : public Core::BaseScriptableObject {
public:
    static void Describe(Engine::TypeBuilder<ProgressionEpisodeData>& type);

    // Its guid is the key of the saved ProgressionEpisodeState.
    const Engine::AssetRef<ProgressionEpisodeId>& GetEpisodeId() const { return _episodeId; }
    const Core::AssetReference<Engine::Template>& GetEpisodeFSMPrefab() const { return _episodeFSMPrefab; }
    const std::string& GetEpisodeFSMStartEventName() const { return _episodeFSMStartEventName; }
    const std::vector<Engine::AssetRef<QuestAsset>>& GetQuestsToActivate() const { return _questsToActivate; }
    /// Whose quests the player sees, and whose progress counts.
    const Engine::AssetRef<QuestGroup>& GetActualQuestGroup() const { return _actualQuestGroup; }
    // Raised by ProgressionEpisodeAction on entry, after the saved states have been written.
    const Engine::AssetRef<Core::DataVariableAssetEvent>& GetEpisodeChangedEventAsset() const
    {
        return _episodeChangedEventAsset;
    }
    // Ends the episode: ProgressionEpisodeAction waits for it, then writes the progress and
    // finishes. An episode whose event is never raised keeps its step open.
    const Engine::AssetRef<Core::DataVariableAssetEvent>& GetCompletionEventAsset() const
    {
        return _completionEventAsset;
    }
    /// What the pet has while the episode lasts.
    const std::vector<Engine::AssetRef<PetModifier>>& GetPetStateModifiers() const { return _petStateModifiers; }
    bool IsFreeGemsAdsEnabled() const { return _isFreeGemsAdsEnabled; }

private:
    Engine::AssetRef<ProgressionEpisodeId> _episodeId;
    Core::AssetReference<Engine::Template> _episodeFSMPrefab;
    // The one text here that doesn't start empty.
    std::string _episodeFSMStartEventName = "Start";
    std::vector<Engine::AssetRef<QuestAsset>> _questsToActivate;
    Engine::AssetRef<QuestGroup> _actualQuestGroup;
    Engine::AssetRef<Core::DataVariableAssetEvent> _episodeChangedEventAsset;
    Engine::AssetRef<Core::DataVariableAssetEvent> _completionEventAsset;
    std::vector<Engine::AssetRef<PetModifier>> _petStateModifiers;
    bool _isFreeGemsAdsEnabled = false;
};

}
