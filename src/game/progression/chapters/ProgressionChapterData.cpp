/*
 * Ties the names of a chapter's fields to its private members; the class has getters but no
 * setters, so a new field needs its own line in Describe as well. The container adds no fields, so
 * it is only registered.
 */
#include "game/progression/chapters/ProgressionChapterData.h"

#include "engine/TypeBuilder.h"

namespace Morvane::Game {

REGISTER_TYPE(ProgressionChapterData);
REGISTER_TYPE(ProgressionChapterDataContainer);

void ProgressionChapterData::Describe(Engine::TypeBuilder<ProgressionChapterData>& type)
{
    type.Field("_chapterId", &ProgressionChapterData::_chapterId)
        .Field("_chapterName", &ProgressionChapterData::_chapterName)
        .Field("_pet", &ProgressionChapterData::_pet)
        .Field("_pack", &ProgressionChapterData::_pack)
        .Field("_chapterFSMPrefab", &ProgressionChapterData::_chapterFSMPrefab)
        .Field("_defaultEpisode", &ProgressionChapterData::_defaultEpisode)
        .Field("_completionEventAsset", &ProgressionChapterData::_completionEventAsset)
        .Field("_questGroups", &ProgressionChapterData::_questGroups);
}

}
