#pragma once

#include "core/app/di/IInjectable.h"
#include "engine/Event.h"
#include "engine/Ref.h"
#include "match3/levels/completion/LevelReceivingOrders.h"

namespace Morvane::Match3 {

class ICurrentLevelInfoProvider;
struct CurrentLevelInfo;

/// Tells a service that outlives the level's scene of a win. Made by that scene's instantiator, once for each level.
class LevelSuccessAgent final : public Engine::Object, public Core::IInjectable {
public:
    explicit LevelSuccessAgent(LevelSucceededEventReceivingOrder order)
        : _order(order)
    {
    }

    Engine::Event<Engine::Ref<const CurrentLevelInfo>> LevelSucceeded;

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void OnLevelSucceeded();

    const LevelSucceededEventReceivingOrder _order;
    Engine::Ref<ICurrentLevelInfoProvider> _currentLevel;
};

}
