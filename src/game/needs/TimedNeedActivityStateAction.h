/*
 * Declares the step that plays a need's activity, and the asset that names the two events and the
 * variable through which it talks to the needs. The step writes to them and the need instances
 * listen, so neither has to know the other.
 */
#pragma once

#include "core/app/di/IInjectable.h"
#include "core/presentation/MachineRun.h"
#include "engine/fsm/FsmStep.h"
#include "game/needs/PetModifierTimedNeedBase.h"

namespace Morvane::Core {
class DataVariablesManager;
class GameControlsSystem;
}

namespace Morvane::Game {

/// Which events and variable the needs and their activity share.
class TimedNeedActivityStateAsset final : public Core::BaseScriptableObject {
public:
    static void Describe(Engine::TypeBuilder<TimedNeedActivityStateAsset>& type);

    const Engine::AssetRef<Core::DataVariableAssetEvent>& GetStartedEvent() const
    {
        return _timedNeedActivityStartedEvent;
    }
    const Engine::AssetRef<Core::DataVariableAssetEvent>& GetCompletedEvent() const
    {
        return _timedNeedActivityCompletedEvent;
    }
    const Engine::AssetRef<DataVariablePetModifierTimedNeed>& GetSelectedTimedNeed() const
    {
        return _selectedTimedNeedDataVariable;
    }

private:
    // Has to lead to the same event as the need's GetStartActivityEvent, where the need instance
    // subscribes; otherwise the need goes on growing during the activity.
    Engine::AssetRef<Core::DataVariableAssetEvent> _timedNeedActivityStartedEvent;
    Engine::AssetRef<Core::DataVariableAssetEvent> _timedNeedActivityCompletedEvent;
    // The need instances and the steps inside the activity look up the choice through references
    // of their own, which must lead to the same variable.
    Engine::AssetRef<DataVariablePetModifierTimedNeed> _selectedTimedNeedDataVariable;
};

/// Plays the activity of the need that the player has chosen.
class TimedNeedActivityStateAction final : public Engine::FsmStep, public Core::IInjectable {
public:
    static void Describe(Engine::TypeBuilder<TimedNeedActivityStateAction>& type);

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    // The step's end is tied to the routine, so it lasts through loading and play.
    void OnEnter() override { FinishAfter(Play()); }
    Engine::Routine Play();

    Engine::AssetRef<TimedNeedActivityStateAsset> _asset;

    Engine::Ref<Core::DataVariablesManager> _dataVariablesManager;
    Engine::Ref<Core::GameControlsSystem> _gameControlsSystem;
    Core::MachineRun _activity;
};

}
