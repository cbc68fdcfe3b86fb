/*
 * Small machine steps that select a quest, finish quests without playing them, or hold the machine
 * until the group is done. They act on entering, through the shared variable or QuestManager, and
 * apart from the waiting one they finish at once.
 */
#include "game/progression/quests/QuestSteps.h"

#include "core/app/di/DependencyContainer.h"
#include "core/state/variables/DataVariablesManager.h"
#include "engine/TypeBuilder.h"
#include "game/progression/quests/QuestManager.h"

namespace Morvane::Game {

REGISTER_TYPE(SetQuestVariableStateAction);
REGISTER_TYPE(ActivityActionCompleteQuestsSilently);
REGISTER_TYPE(WaitForQuestsExecutionAction);
REGISTER_TYPE(ActivityActionCompleteConcreteQuestSilently);

void SetQuestVariableStateAction::Describe(Engine::TypeBuilder<SetQuestVariableStateAction>& type)
{
    type.Field("selectedQuestAsset", &SetQuestVariableStateAction::_selectedQuestAsset)
        .Field("questAsset", &SetQuestVariableStateAction::_questAsset);
}

void SetQuestVariableStateAction::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_dataVariablesManager);
}

void SetQuestVariableStateAction::OnEnter()
{
    // Replaces any earlier selection; QuestActivityStateAction reads the quest to play from such a
    // variable.
    _dataVariablesManager->GetVariableShared<DataVariableQuestAsset::Value>(_selectedQuestAsset)->SetValue(_questAsset);
    Finish();
}

void ActivityActionCompleteQuestsSilently::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_questManager);
}

void ActivityActionCompleteQuestsSilently::OnEnter()
{
    // SelectQuests returns its own list, so changing states does not disturb the loop. Completed
    // quests of other groups are left alone.
    for (const auto& quest : _questManager->SelectQuests({ Quest::QuestState::Completed }))
        quest->SetState(Quest::QuestState::Finished);
    Finish();
}

void WaitForQuestsExecutionAction::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_questManager);
}

/// Quests are done in other states only: asking once is enough.
void WaitForQuestsExecutionAction::OnEnter()
{
    // A quest that is Completed but not yet Finished still holds the step, and so does one that is
    // open. Without an episode's group nothing is selected and the step finishes.
    if (!_questManager->HasActiveOrPendingQuests())
        Finish();
}

void ActivityActionCompleteConcreteQuestSilently::Describe(
    Engine::TypeBuilder<ActivityActionCompleteConcreteQuestSilently>& type)
{
    type.Field("questAsset", &ActivityActionCompleteConcreteQuestSilently::_questAsset);
}

void ActivityActionCompleteConcreteQuestSilently::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_questManager);
}

void ActivityActionCompleteConcreteQuestSilently::OnEnter()
{
    // Goes straight to Finished from any lower state. Completed is skipped and no completion event
    // is raised here, so QuestManager takes no price. An asset without a quest changes nothing,
    // and the step finishes all the same.
    if (const auto quest = _questManager->GetQuest(_questAsset))
        quest->SetState(Quest::QuestState::Finished);
    Finish();
}

}
