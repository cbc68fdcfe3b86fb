#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInjectable.h"

namespace Morvane::Match3 {
class LevelSystem;
}

namespace Morvane::Game {

/// Leads the player through all levels once more, from the first one.
class BeginLevelsAgainAction final : public Core::BaseBehaviour, public Core::IInjectable {
public:
    static void Describe(Engine::TypeBuilder<BeginLevelsAgainAction>& type);

    void BeginAgain();

private:
    void InjectDependencies(Core::DependencyContainer& container) override;

    Engine::Ref<Match3::LevelSystem> _levelSystem;
};

}
