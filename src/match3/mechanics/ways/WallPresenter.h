#pragma once

#include "match3/presentation/BoardPartPresenter.h"

namespace Morvane::Core {
class Instantiator;
}
namespace Morvane::Engine {
class AudioSource;
}

namespace Morvane::Match3 {

class Match3Sounds;

/// The view of a wall, which ends by itself when the wall breaks.
class WallPresenter final : public BoardPartPresenter {
public:
    static void Describe(Engine::TypeBuilder<WallPresenter>& type);

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void OnWake() override;

    void OnWallImpacting();
    Engine::Routine ShowEnd();

    Engine::Ref<Engine::SceneObject> _upright; ///< between a left and a right cell
    Engine::Ref<Engine::SceneObject> _level; ///< between an upper and a lower one
    std::string _consumptionAnimation = "break";
    Engine::Ref<Engine::SceneObject> _consumptionEffect;
    Engine::Ref<Engine::AudioSource> _consumptionSound;

    Engine::Ref<Core::Instantiator> _instantiator;
    Engine::Ref<Match3Sounds> _sounds;
};

}
