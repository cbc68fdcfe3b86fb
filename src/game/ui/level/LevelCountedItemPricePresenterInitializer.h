#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInjectable.h"
#include "engine/Ref.h"

namespace Morvane::Match3 {
class LevelFailureSystem;
}

namespace Morvane::Game {

/// Hands what a lost level costs, usually a life, to the hub beside it.
class LevelCountedItemPricePresenterInitializer final : public Core::BaseBehaviour, public Core::IInjectable {
private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void OnEnabled() override;

    Engine::Ref<Match3::LevelFailureSystem> _levelFailureSystem;
};

}
