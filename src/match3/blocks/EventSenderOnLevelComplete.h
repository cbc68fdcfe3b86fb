#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInitable.h"
#include "core/app/di/IInjectable.h"
#include "core/state/variables/DataVariableAssets.h"
#include "match3/levels/LevelReference.h"

#include <vector>

namespace Morvane::Core {
class DataVariablesManager;
}

namespace Morvane::Match3 {

class ICurrentLevelInfoProvider;

/// A level with an event of its own, raised when it is won.
struct EventLevelData {
    static void Describe(Engine::TypeBuilder<EventLevelData>& type);

    LevelReference levelReference;
    Engine::AssetRef<Core::DataVariableAssetEvent> completionEvent;
};

/// Turns the general event of a won level into that of the level in play.
class EventSenderOnLevelComplete final : public Core::BaseBehaviour, public Core::IInjectable, public Core::IInitable {
public:
    static void Describe(Engine::TypeBuilder<EventSenderOnLevelComplete>& type);

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void Init() override;
    void OnLevelCompleted();

    std::vector<EventLevelData> _eventLevelData;
    Engine::AssetRef<Core::DataVariableAssetEvent> _levelCompletedEventAsset;

    Engine::Ref<Core::DataVariablesManager> _dataVariablesManager;
    Engine::Ref<ICurrentLevelInfoProvider> _currentLevel;
    Engine::Ref<Core::DataEvent<>> _levelCompletedEvent;
};

}
