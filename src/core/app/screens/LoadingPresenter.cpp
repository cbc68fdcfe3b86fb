/*
 * Runs one loading screen at a time around the loads that ask for it. A starting load is held back
 * until the screen covers everything, and further loads join the same screen while it still waits
 * for others. Once all have ended and the other holds on _hiding are gone, the screen hides.
 * RemoveScreen then lets the held completions go and starts the loads that came too late.
 */
#include "core/app/screens/LoadingPresenter.h"

#include "core/app/di/DependencyContainer.h"
#include "core/app/scenes/LoadingSystem.h"
#include "core/app/screens/LoadingScreen.h"
#include "core/app/screens/LoadingScreenProvider.h"
#include "engine/SceneObject.h"
#include "engine/TypeBuilder.h"

namespace Morvane::Core {

REGISTER_TYPE(LoadingPresenter);

void LoadingPresenter::AddLoadingScreenProvider(LoadingScreenProvider& provider)
{
    if (!_providers.Add(int(provider.GetLoadingScreenType()), provider))
        throw Engine::ArgumentError("There is already a provider for this type of loading screen", "provider");
}

void LoadingPresenter::RemoveLoadingScreenProvider(const LoadingScreenProvider& provider)
{
    const auto* found = _providers.Find(int(provider.GetLoadingScreenType()));
    // A provider that was refused as the second of its type must not take the first one out.
    if (found && *found == &provider)
        _providers.Remove(int(provider.GetLoadingScreenType()));
}

void LoadingPresenter::InjectDependencies(DependencyContainer& container) { container.Resolve(_loadingSystem); }

void LoadingPresenter::Init()
{
    _loadingSystem->LoadingStarting.Add(this, &LoadingPresenter::OnLoadingStarting);
    _loadingSystem->LoadingCompleting.Add(this, &LoadingPresenter::OnLoadingCompleting);
    _loadingSystem->LoadingFailed.Add(this, &LoadingPresenter::OnLoadingFailed);
}

void LoadingPresenter::Dispose()
{
    // Goes first: stopping the routine ends Present, whose token calls RemoveScreen, and that
    // would start the waiting loads.
    _waiting.clear();
    StopAllRoutines();
}

void LoadingPresenter::OnLoadingStarting(const SceneLoad::Request& load, Hold& start)
{
    const auto* provider = _providers.Find(int(load.Screen));
    if (!provider)
        return;
    // A screen without loads is on its way out and can't be joined, so the load waits for the next
    // one.
    if (IsScreenUp() && _loadingScenes.IsEmpty()) {
        _waiting.push_back({ load, start.Lock() });
        return;
    }
    _loadingScenes.Add(load.Scene);
    if (!IsScreenUp())
        Start(Present(*provider, start.Lock()));
}

void LoadingPresenter::OnLoadingCompleting(const std::string& scene, Hold& end)
{
    // Only the last load behind the screen is held back at its end; the earlier ones complete at
    // once.
    if (_loadingScenes.Remove(scene) && _loadingScenes.IsEmpty())
        _completions.push_back(end.Lock());
}

void LoadingPresenter::OnLoadingFailed(const std::string& scene) { _loadingScenes.Remove(scene); }

Engine::Routine LoadingPresenter::Present(Engine::Ref<LoadingScreenProvider> provider, Hold start)
{
    // Runs RemoveScreen however the routine ends, also when it is stopped or an exception leaves
    // it.
    const Token ending([this, provider] { RemoveScreen(provider); });
    // This hold stands for the loads themselves. Others can add theirs through LockHiding as long
    // as one is left.
    auto hiding = _hiding.emplace([] { }).Start();
    ScreenShowing.Raise();
    const Engine::Ref screen = provider->LoadScreen();
    screen->GetObject().SetActive(true);
    co_await screen->Show();
    start.Release();

    co_await Engine::Until([this] { return _loadingScenes.IsEmpty(); });
    hiding.Release();
    // If a scene took a hold before the loads ended, the screen stays until that hold goes too.
    if (_hiding->IsLocked())
        co_await Engine::Finished(*_hiding);
    co_await screen->Hide();
}

void LoadingPresenter::RemoveScreen(Engine::Ref<LoadingScreenProvider> provider)
{
    // A routine cut short may leave scenes here. With the set empty and _hiding still there, a
    // load started by a ScreenHidden listener goes to _waiting.
    _loadingScenes.Clear();
    ScreenHidden.Raise();
    if (provider) // else the game ends, and the screen with it
        provider->UnloadScreen();
    _hiding.reset(); // loads that somebody asked for meanwhile get a screen of their own
    for (auto& completion : std::exchange(_completions, {}))
        completion.Release();
    // The list is taken out before the loop, since OnLoadingStarting may add to _waiting again.
    for (auto& [load, start] : std::exchange(_waiting, {}))
        OnLoadingStarting(load, start);
}

}
