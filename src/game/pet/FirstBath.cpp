/*
 * Switches the mud on while the configured quest is open and off otherwise. The quest's state
 * event is resolved at injection, and each enabling looks once and then listens for changes.
 */
#include "game/pet/FirstBath.h"

#include "core/app/di/DependencyContainer.h"
#include "core/state/variables/DataVariablesManager.h"
#include "engine/TypeBuilder.h"
#include "game/progression/quests/QuestManager.h"

namespace Morvane::Game {

REGISTER_TYPE(FirstBath);

void FirstBath::Describe(Engine::TypeBuilder<FirstBath>& type)
{
    type.Field("_quest", &FirstBath::_quest).Field("_mud", &FirstBath::_mud);
}

void FirstBath::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_questManager);
    _questStateChanged =
        container.Resolve<Core::DataVariablesManager>()->GetEventShared<Engine::Ref<Quest>, Quest::QuestState>(
            _quest->GetQuestStateChanged());
}

void FirstBath::OnEnabled()
{
    // The event tells only of later changes, so the present state has to be shown first.
    Show();
    _questStateChanged->Add(WhileEnabled(this), &FirstBath::Show);
}

void FirstBath::Show()
{
    const auto quest = _questManager->GetQuest(_quest);
    // A quest that is not found counts as not open and hides the mud.
    _mud->SetActive(quest && quest->IsOpen());
}

}
