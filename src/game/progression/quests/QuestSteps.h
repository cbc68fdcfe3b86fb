#pragma once

#include "core/app/di/IInjectable.h"
#include "engine/fsm/FsmStep.h"
#include "game/progression/quests/QuestAsset.h"

namespace Morvane::Core {
class DataVariablesManager;
}

namespace Morvane::Game {

class QuestManager;

/// Selects a quest as if the player had started it.
class SetQuestVariableStateAction final : public Engine::FsmStep, public Core::IInjectable {
public:
    static void Describe(Engine::TypeBuilder<SetQuestVariableStateAction>& type);

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void OnEnter() override;

    Engine::AssetRef<DataVariableQuestAsset> _selectedQuestAsset;
    Engine::AssetRef<QuestAsset> _questAsset;

    Engine::Ref<Core::DataVariablesManager> _dataVariablesManager;
};

/// Finishes the quests that are done without showing them to the player.
class ActivityActionCompleteQuestsSilently final : public Engine::FsmStep, public Core::IInjectable {
private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void OnEnter() override;

    Engine::Ref<QuestManager> _questManager;
};

/// Lasts as long as the episode has quests to be done, or to be shown as done.
class WaitForQuestsExecutionAction final : public Engine::FsmStep, public Core::IInjectable {
private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void OnEnter() override;

    Engine::Ref<QuestManager> _questManager;
};

/// Finishes one quest, whether it was done or not.
class ActivityActionCompleteConcreteQuestSilently final : public Engine::FsmStep, public Core::IInjectable {
public:
    static void Describe(Engine::TypeBuilder<ActivityActionCompleteConcreteQuestSilently>& type);

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void OnEnter() override;

    Engine::AssetRef<QuestAsset> _questAsset;

    Engine::Ref<QuestManager> _questManager;
};

}
