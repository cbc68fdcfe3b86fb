/*
 * Registers the quest data types with the engine and gives the fields of a quest asset the names
 * under which they are described.
 */
#include "game/progression/quests/QuestAsset.h"

#include "engine/TypeBuilder.h"

namespace Morvane::Game {

REGISTER_TYPE(QuestGroup);
REGISTER_TYPE(QuestAsset);
REGISTER_TYPE(QuestsContainer);
REGISTER_TYPE(DataVariableQuestAsset);

void QuestAsset::Describe(Engine::TypeBuilder<QuestAsset>& type)
{
    // A price left unset makes QuestManager skip the payment. A weight of 0 keeps the quest
    // playable but out of the group's progress.
    type.Field("_name", &QuestAsset::_name)
        .Field("_price", &QuestAsset::_price)
        .Field("_activityFSMPrefab", &QuestAsset::_activityFSMPrefab)
        .Field("_activityMode", &QuestAsset::_activityMode)
        .Field("_activityStartEvent", &QuestAsset::_activityStartEvent)
        .Field("_questGroup", &QuestAsset::_questGroup)
        .Field("_questStateChanged", &QuestAsset::_questStateChanged)
        .Field("_questIconReference", &QuestAsset::_questIconReference)
        .Field("_weight", &QuestAsset::_weight);
}

}
