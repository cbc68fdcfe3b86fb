#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IDisposable.h"
#include "core/app/di/IInitable.h"
#include "core/app/di/IInjectable.h"
#include "core/app/invocation/DeferredInvocation.h"
#include "core/app/scenes/SceneLoad.h"
#include "engine/OrderedMap.h"
#include "engine/OrderedSet.h"

#include <optional>
#include <vector>

namespace Morvane::Core {

class LoadingScreenProvider;
class LoadingSystem;

/// Puts a loading screen up before a load may start, and takes it down when the last load behind it has ended and the
/// new scene is ready to be seen.
class LoadingPresenter final : public BaseBehaviour, public IInjectable, public IInitable, public IDisposable {
public:
    /// One for each type; a second one is refused.
    void AddLoadingScreenProvider(LoadingScreenProvider& provider);
    void RemoveLoadingScreenProvider(const LoadingScreenProvider& provider);

    bool IsScreenUp() const { return _hiding.has_value(); }
    /// Keeps the present screen up until the hold goes. Empty when there is none, or when it is on its way out.
    Hold LockHiding() const { return _hiding && _hiding->IsLocked() ? _hiding->Lock() : Hold(); }

    Engine::Event<> ScreenShowing;
    Engine::Event<> ScreenHidden;

private:
    void InjectDependencies(DependencyContainer& container) override;
    void Init() override;
    void Dispose() override;

    void OnLoadingStarting(const SceneLoad::Request& load, Hold& start);
    void OnLoadingCompleting(const std::string& scene, Hold& end);
    void OnLoadingFailed(const std::string& scene);

    /// A screen from its first to its last moment.
    Engine::Routine Present(Engine::Ref<LoadingScreenProvider> provider, Hold start);
    void RemoveScreen(Engine::Ref<LoadingScreenProvider> provider);

    struct WaitingLoad {
        SceneLoad::Request Load;
        Hold Start;
    };

    Engine::Ref<LoadingSystem> _loadingSystem;
    Engine::OrderedMap<int, Engine::Ref<LoadingScreenProvider>> _providers;
    Engine::OrderedSet<std::string> _loadingScenes; ///< that asked for a screen and have not ended
    std::vector<Hold> _completions; ///< of loads that are over but not to be seen yet
    std::optional<DeferredInvocation> _hiding; ///< as long as there is a screen
    std::vector<WaitingLoad> _waiting; ///< came too late for the present screen
};

}
