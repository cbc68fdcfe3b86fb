#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInjectable.h"
#include "core/app/scenes/SceneLoad.h"

namespace Morvane::Core {
class GameStatesSystem;
}

namespace Morvane::Match3 {

class LevelSystem;

/// Brings the player into a level, from home or from another level. Nothing while another scene is being loaded.
class BaseLoadingSequenceM3 : public Core::BaseBehaviour, public Core::IInjectable {
public:
    static void Describe(Engine::TypeBuilder<BaseLoadingSequenceM3>& type);

    void LoadCurrentMatch3Level() { LoadCurrentMatch3Level(Core::LoadingScreenType::Match3); }
    void LoadCurrentMatch3Level(Core::LoadingScreenType screen);
    /// The one that a win has made the next.
    void LoadNextMatch3Level();

private:
    void InjectDependencies(Core::DependencyContainer& container) override;

    Engine::Ref<LevelSystem> _levelSystem;
    Engine::Ref<Core::GameStatesSystem> _gameStatesSystem;
};

}
