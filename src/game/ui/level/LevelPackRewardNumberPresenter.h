#pragma once

#include "core/app/di/IInjectable.h"
#include "core/presentation/presenters/BasePresenter.h"
#include "game/progression/levels/LevelPackRewardInfo.h"

#include <string>

namespace Morvane::Core {
class LocalizationSystem;
}

namespace Morvane::Game {

/// Tells on the label beside it which level the gift waits behind.
class LevelPackRewardNumberPresenter final : public Core::BasePresenter<LevelPackRewardInfo>, public Core::IInjectable {
public:
    static void Describe(Engine::TypeBuilder<LevelPackRewardNumberPresenter>& type);

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void UpdateModel() override;

    std::string _format = "level.name"; ///< the id of a text; {0}: the level's number

    Engine::Ref<Core::LocalizationSystem> _localizationSystem;
};

}
