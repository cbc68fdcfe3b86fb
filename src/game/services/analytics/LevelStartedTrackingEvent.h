#pragma once

#include "core/state/variables/DataVariableAssets.h"
#include "game/services/analytics/BaseTrackingEvent.h"

#include <memory>
#include <vector>

namespace Morvane::Core {
class DataVariablesManager;
}

namespace Morvane::Engine {
class Toggle;
}

namespace Morvane::Game {

/// How the player came into the level.
struct LevelStartedTrackingEventData {
    enum class Place { Briefing = 0, DeBriefing = 1, NextLevelButton = 2 };

    Place Place = Place::Briefing;
    std::vector<bool> BoosterStates; ///< of the toggles on the screen from which he came
};

/// Names the variable that carries it from that screen into the level.
class DataVariableLevelStartedDataAsset final : public Core::DataVariableAssetBase {
public:
    using Value = std::shared_ptr<const LevelStartedTrackingEventData>;

    std::shared_ptr<Engine::Object> CreateVariable() const override
    {
        return std::make_shared<Core::DataVariable<Value>>();
    }
};

/// Stands beside a button that starts a level.
class LevelStartedDataSetter final : public Core::BaseBehaviour, public Core::IInjectable {
public:
    static void Describe(Engine::TypeBuilder<LevelStartedDataSetter>& type);

    void OnButtonPressed();

private:
    static constexpr size_t BoosterCount = 3;

    void InjectDependencies(Core::DependencyContainer& container) override;

    enum LevelStartedTrackingEventData::Place _place = LevelStartedTrackingEventData::Place::Briefing;
    std::vector<Engine::Ref<Engine::Toggle>> _toggles;
    Engine::AssetRef<DataVariableLevelStartedDataAsset> _levelStartedDataAsset;

    Engine::Ref<Core::DataVariablesManager> _dataVariablesManager;
};

/// The player has come into the level.
class LevelStartedTrackingEvent final : public BaseLevelTrackingEvent {
public:
    static void Describe(Engine::TypeBuilder<LevelStartedTrackingEvent>& type);

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void OnEnabled() override;

    Engine::AssetRef<DataVariableLevelStartedDataAsset> _levelStartedDataAsset;

    Engine::Ref<Core::DataVariablesManager> _dataVariablesManager;
};

}
