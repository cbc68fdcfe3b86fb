/*
 * Answers from the state of the quests whether something should be active. Each condition computes
 * ShouldBeActive afresh and stores no result. Two of them also subscribe CheckCondition to an
 * event in Init, so that the answer is asked for again; NoActiveQuestsActivityCondition has no
 * such subscription.
 */
#include "game/ui/quests/QuestActivityConditions.h"

#include "core/app/di/DependencyContainer.h"
#include "core/state/variables/DataVariablesManager.h"
#include "engine/TypeBuilder.h"
#include "game/progression/quests/HasPossibleQuestsToCompleteDelegate.h"
#include "game/progression/quests/QuestManager.h"

namespace Morvane::Game {

REGISTER_TYPE(NoActiveQuestsActivityCondition);
REGISTER_TYPE(IsQuestFinishedCondition);
REGISTER_TYPE(HasPossibleQuestsToCompleteCondition);

void NoActiveQuestsActivityCondition::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_questManager);
}

// One quest that is active or pending is enough to make this false.
bool NoActiveQuestsActivityCondition::ShouldBeActive() const { return !_questManager->HasActiveOrPendingQuests(); }

void IsQuestFinishedCondition::Describe(Engine::TypeBuilder<IsQuestFinishedCondition>& type)
{
    type.Field("_questAsset", &IsQuestFinishedCondition::_questAsset)
        .Field("_questsLoadedEventAsset", &IsQuestFinishedCondition::_questsLoadedEventAsset)
        .Operation("CheckCondition", &IsQuestFinishedCondition::CheckCondition);
}

void IsQuestFinishedCondition::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_questManager);
    _questsLoaded = container.Resolve<Core::DataVariablesManager>()->GetEventShared(_questsLoadedEventAsset);
}

// An answer given before the quests are loaded may be out of date, so loading triggers another
// check. Nothing here listens to the quest's own state; later checks can be asked for through the
// CheckCondition operation.
void IsQuestFinishedCondition::Init() { _questsLoaded->Add(this, &IsQuestFinishedCondition::CheckCondition); }

bool IsQuestFinishedCondition::ShouldBeActive() const
{
    // A quest that the manager doesn't return counts as not finished.
    const auto quest = _questManager->GetQuest(_questAsset);
    return quest && quest->GetState() == Quest::QuestState::Finished;
}

void HasPossibleQuestsToCompleteCondition::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_possibleQuests);
}

void HasPossibleQuestsToCompleteCondition::Init()
{
    _possibleQuests->PossibleQuestsToCompleteChanged.Add(this, &HasPossibleQuestsToCompleteCondition::CheckCondition);
}

bool HasPossibleQuestsToCompleteCondition::ShouldBeActive() const
{
    return _possibleQuests->HasPossibleQuestsToComplete();
}

}
