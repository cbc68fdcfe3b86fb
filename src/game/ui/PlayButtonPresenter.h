#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInjectable.h"

namespace Morvane::Match3 {
class LevelSystem;
}

namespace Morvane::Game {

/// The button that leads from home into the player's next level.
class PlayButtonPresenter final : public Core::BaseBehaviour, public Core::IInjectable {
public:
    static void Describe(Engine::TypeBuilder<PlayButtonPresenter>& type);

    void Play();

private:
    void InjectDependencies(Core::DependencyContainer& container) override;

    Engine::Ref<Match3::LevelSystem> _levelSystem;
};

}
