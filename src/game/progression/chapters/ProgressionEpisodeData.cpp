/*
 * Ties the names of an episode's fields to its private members, which nothing else in the class
 * can write.
 */
#include "game/progression/chapters/ProgressionEpisodeData.h"

#include "engine/TypeBuilder.h"

namespace Morvane::Game {

REGISTER_TYPE(ProgressionEpisodeData);

void ProgressionEpisodeData::Describe(Engine::TypeBuilder<ProgressionEpisodeData>& type)
{
    // Two of these members start with a value in the header, "Start" and false; they hold it until
    // another is written through these pointers.
    type.Field("_episodeId", &ProgressionEpisodeData::_episodeId)
        .Field("_episodeFSMPrefab", &ProgressionEpisodeData::_episodeFSMPrefab)
        .Field("_episodeFSMStartEventName", &ProgressionEpisodeData::_episodeFSMStartEventName)
        .Field("_questsToActivate", &ProgressionEpisodeData::_questsToActivate)
        .Field("_actualQuestGroup", &ProgressionEpisodeData::_actualQuestGroup)
        .Field("_episodeChangedEventAsset", &ProgressionEpisodeData::_episodeChangedEventAsset)
        .Field("_completionEventAsset", &ProgressionEpisodeData::_completionEventAsset)
        .Field("_petStateModifiers", &ProgressionEpisodeData::_petStateModifiers)
        .Field("_isFreeGemsAdsEnabled", &ProgressionEpisodeData::_isFreeGemsAdsEnabled);
}

}
