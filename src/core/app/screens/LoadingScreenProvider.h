/*
 * Joins a type of loading screen to the template it is made from, and owns the one instance that
 * is up.
 */
#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IDisposable.h"
#include "core/app/di/IInjectable.h"
#include "core/app/scenes/SceneLoad.h"

namespace Morvane::Core {

class Instantiator;
class LoadingPresenter;
class LoadingScreen;

/// Makes and removes the loading screen of one type.
class LoadingScreenProvider final : public BaseBehaviour, public IInjectable, public IDisposable {
public:
    static void Describe(Engine::TypeBuilder<LoadingScreenProvider>& type);

    LoadingScreenType GetLoadingScreenType() const { return _loadingScreenType; }
    // Needs the last screen to be unloaded first, since only one instance is remembered.
    LoadingScreen& LoadScreen();
    // Does nothing when no screen is loaded.
    void UnloadScreen();

private:
    void InjectDependencies(DependencyContainer& container) override;
    void Dispose() override;

    // The key under which the presenter keeps this provider, so it must stay the same while
    // registered.
    LoadingScreenType _loadingScreenType = LoadingScreenType::None;
    Engine::Ref<LoadingScreen> _loadingScreenTemplate;

    Engine::Ref<LoadingPresenter> _loadingPresenter;
    Engine::Ref<Instantiator> _instantiator;
    Engine::Ref<LoadingScreen> _loadingScreen;
};

}
