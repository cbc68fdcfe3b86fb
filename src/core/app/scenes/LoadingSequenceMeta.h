#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInjectable.h"
#include "core/app/scenes/SceneLoad.h"
#include "core/app/scenes/SceneReference.h"

namespace Morvane::Core {

class LoadingSystem;

/// Brings the player to one scene behind one loading screen: from a level back home.
class LoadingSequenceMeta final : public BaseBehaviour, public IInjectable {
public:
    static void Describe(Engine::TypeBuilder<LoadingSequenceMeta>& type);

    /// Nothing while another such load is running.
    void LoadLocation();

private:
    void InjectDependencies(DependencyContainer& container) override;

    SceneReferenceRef _sceneReference;
    LoadingScreenType _loadingScreenType = LoadingScreenType::None;

    Engine::Ref<LoadingSystem> _loadingSystem;
};

}
