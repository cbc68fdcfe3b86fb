#pragma once

#include "core/app/di/IInjectable.h"
#include "core/presentation/MachineRun.h"
#include "core/state/variables/HandedGameMode.h"
#include "engine/fsm/FsmStep.h"
#include "game/progression/quests/QuestAsset.h"

#include <string>

namespace Morvane::Core {
class DataVariablesManager;
class GameControlsSystem;
class PriceInstanceContainer;
}

namespace Morvane::Game {

class PetManager;
class QuestManager;

/// What all steps that play quests share.
class QuestActivityStateActionAsset final : public Core::BaseScriptableObject {
public:
    static void Describe(Engine::TypeBuilder<QuestActivityStateActionAsset>& type);

    const Engine::AssetRef<Core::DataVariableAssetEvent>& GetQuestActivityCompletedEvent() const
    {
        return _questActivityCompletedEvent;
    }
    /// Raised by an activity as soon as the pet has what it wanted. What follows are words.
    const Engine::AssetRef<Core::DataVariableAssetEvent>& GetQuestFulfilledEvent() const
    {
        return _questFulfilledEvent;
    }
    const Engine::AssetRef<DataVariableQuestAsset>& GetSelectedQuest() const { return _selectedQuestDataVariable; }
    const Engine::AssetRef<Core::DataVariableObjectAsset>& GetQuestModeHandle() const
    {
        return _questModeHandleVariable;
    }

private:
    Engine::AssetRef<Core::DataVariableAssetEvent> _questActivityCompletedEvent;
    Engine::AssetRef<Core::DataVariableAssetEvent> _questFulfilledEvent;
    Engine::AssetRef<DataVariableQuestAsset> _selectedQuestDataVariable;
    Engine::AssetRef<Core::DataVariableObjectAsset> _questModeHandleVariable;
};

/// Plays the activity of the quest that the player has started. Until the pet has what it wanted, nothing is paid, and
/// who leaves will find the pet as it was. The quest's controls mode stays: the quest screen ends it when it is shown
/// again.
class QuestActivityStateAction final : public Engine::FsmStep, public Core::IInjectable {
public:
    static void Describe(Engine::TypeBuilder<QuestActivityStateAction>& type);

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void OnEnter() override { FinishAfter(Play()); }
    Engine::Routine Play();

    Engine::AssetRef<QuestActivityStateActionAsset> _asset;
    std::string _continueCurrentExecutionEvent; ///< sent to the step's own machine while there are quests left to do

    Engine::Ref<Core::DataVariablesManager> _dataVariablesManager;
    Engine::Ref<Core::GameControlsSystem> _gameControlsSystem;
    Engine::Ref<Core::PriceInstanceContainer> _prices;
    Engine::Ref<QuestManager> _questManager;
    Engine::Ref<PetManager> _petManager;
    Core::MachineRun _activity;
};

}
