/*
 * Takes each popup from the request to its removal, with one entry per scene path. `Show` makes
 * the entry, takes the controls and an input lock, and starts the loading; `OnLoaded` then finds
 * the popup, stacks and sorts it and lets it show. The popup's `Hidden` and `Destroying` events
 * lead to `Remove`, which unstacks it and goes on to `Forget`, where the tokens, the entry and the
 * scene are given up. Entries also cover popups still loading, while the stack holds loaded ones
 * only.
 */
#include "core/presentation/popups/PopupSystem.h"

#include "core/app/controls/GameControlsSystem.h"
#include "core/app/controls/InputLockSystem.h"
#include "core/app/di/DependencyContainer.h"
#include "core/app/di/Instantiator.h"
#include "core/app/general/Guarded.h"
#include "core/app/scenes/LoadingSystem.h"
#include "core/app/scenes/SceneHandleContainer.h"
#include "core/presentation/canvas/CanvasSorter.h"
#include "core/presentation/popups/PopupSettingsMap.h"
#include "engine/Scene.h"
#include "engine/TypeBuilder.h"
#include "engine/animation/Animator.h"

#include <algorithm>

namespace Morvane::Core {

REGISTER_TYPE(PopupSystem);

void PopupSystem::Describe(Engine::TypeBuilder<PopupSystem>& type)
{
    type.Field("_sortingLayerId", &PopupSystem::_sortingLayerId)
        .Field("_popupSettingsMap", &PopupSystem::_popupSettingsMap)
        .Field("_popupsTintSort", &PopupSystem::_popupsTintSort)
        .Field("_popupsTintAnimator", &PopupSystem::_popupsTintAnimator)
        .Field("_popupsTintAnimatorVisibilityParam", &PopupSystem::_popupsTintAnimatorVisibilityParam);
}

void PopupSystem::InjectDependencies(DependencyContainer& container)
{
    container.Resolve(_instantiator, _inputLockSystem, _loadingSystem);
    // May be missing: `EnableControls` then returns an empty token, and popups open without
    // controls of their own.
    _gameControlsSystem = container.ResolveOptional<GameControlsSystem>();
}

void PopupSystem::Init()
{
    _scenes = _instantiator->InstantiateObject<SceneHandleContainer>();
    _loadingSystem->SingleLoadPreparing.Add(this, &PopupSystem::OnSingleLoadPreparing);
}

void PopupSystem::Dispose()
{
    _instantiator->DisposeObject(_scenes.get());
    _scenes.reset();
}

void PopupSystem::Show(const SceneReferenceRef& popupScene, PopupArgs popupArgs, Engine::Handler<> shownCallback)
{
    if (!popupScene) {
        Engine::Log::Error("Trying to set controllers mode to null reference SceneReference.", this);
        throw Engine::ArgumentNullError("Value cannot be null.", "popupScene");
    }
    const auto& scene = popupScene->GetScenePath();
    if (const auto* open = _entries.Find(scene)) {
        if (open->Controls)
            Engine::Log::Error(
                "Trying to enable not disabled game controls mode for scene " + popupScene->GetSceneName() + ".", this);
        throw Engine::ArgumentError("The popup " + popupScene->GetSceneName() + " is open already");
    }

    auto& entry = _entries[scene];
    entry.Args = std::move(popupArgs);
    entry.ShownCallback = std::move(shownCallback);
    entry.Controls = EnableControls(popupScene);
    // Held while the scene loads. `OnLoaded` releases it, or `Forget` if the loading fails or is
    // given up.
    entry.InputLock = _inputLockSystem->LockTargets();
    const auto load = _scenes->LoadSceneAdditive(scene, SceneInitializationMode::Init, LoadingPriority::Low);
    // Has to be set before the callbacks are added, since `IsExpected` compares with it: a
    // callback that came at once would otherwise be ignored.
    entry.Load = load;
    // The path is captured as a copy, and the load as a bare pointer that is compared but not
    // followed.
    load->DoWhenCompleted({ *this, [this, scene, load = load.get()] {
                               if (IsExpected(scene, load))
                                   OnLoaded(scene);
                           } });
    load->DoWhenErrorOccured({ *this, [this, scene, load = load.get()](const std::exception_ptr& error) {
                                  if (!IsExpected(scene, load))
                                      return;
                                  Engine::Log::Error("The popup " + scene + " can't be loaded:", this);
                                  Guarded(this, [&] { std::rethrow_exception(error); });
                                  Forget(scene);
                              } });
}

bool PopupSystem::IsExpected(const std::string& scene, const BaseAsyncProcess* load) const
{
    // The path alone is not enough. If a popup is given up while loading and then requested again,
    // the entry belongs to the second load, and the first one's callback must not touch it.
    const auto* entry = _entries.Find(scene);
    return entry && entry->Load.get() == load;
}

Token PopupSystem::EnableControls(const SceneReferenceRef& popupScene)
{
    if (!_popupSettingsMap || !_gameControlsSystem)
        return {};
    const auto& settings = _popupSettingsMap->GetSettings(*popupScene);
    // A pushed context yields a token even when the settings name no mode. Otherwise the mode is
    // enabled in the context that is active now, and without a mode the token is empty. The entry
    // keeps the token until `Forget` releases it.
    if (settings.IsPushNewContext) {
        const auto context = _instantiator->InstantiateObject<GameControlsContext>(popupScene->GetSceneName());
        if (settings.ControlsMode)
            context->EnableModeForGood(settings.ControlsMode);
        return _gameControlsSystem->PushContext(context);
    }
    return settings.ControlsMode ? _gameControlsSystem->GetActiveContext().EnableMode(settings.ControlsMode) : Token();
}

void PopupSystem::OnLoaded(const std::string& scene)
{
    // Needs no check: the load's callback comes here only after `IsExpected` has found the entry.
    auto* entry = _entries.Find(scene);
    entry->InputLock.Release();
    const auto popup = FindPopup(scene);
    if (!popup) {
        Engine::Log::Error("The scene " + scene + " has no popup at its top", this);
        return Forget(scene);
    }
    entry->Popup = popup;
    popup->Hidden.Add(this, &PopupSystem::OnHidden);
    popup->Destroying.Add(this, &PopupSystem::Remove);

    _loadingSystem->ActivateScene(scene);
    // Before it shows, since it may be hidden again from within.
    _popupsStack.push_back(popup);
    ResetSorting();
    // Hiding from within leads through `OnHidden` and `Remove` to `Forget`, which removes the
    // entry. So the callback is moved out first, `entry` must not be used after this call, and the
    // path is looked up again before `PopupShowing` is raised.
    popup->Show(std::exchange(entry->ShownCallback, {}));
    if (_entries.Contains(scene))
        PopupShowing.Raise(*popup);
}

Engine::Ref<Popup> PopupSystem::FindPopup(const std::string& scene) const
{
    for (const auto& root : _loadingSystem->GetScene(scene)->GetRoots())
        if (auto popup = root->Get<Popup>())
            return popup;
    return {};
}

void PopupSystem::Hide(const SceneReferenceRef& popupScene, Engine::Handler<> hiddenCallback)
{
    // Finds loaded popups only. For one that is still loading there is just the warning, and the
    // callback is not called.
    if (const auto popup = GetPopup(popupScene))
        popup->Hide(std::move(hiddenCallback));
    else
        Engine::Log::Warning("Didn't find popup scene '" + popupScene->GetSceneName() + "' to hide.", this);
}

void PopupSystem::HideAll(Engine::Handler<> hiddenCallback)
{
    // A copy, because a popup that is hidden at once is erased from the stack while the loop below
    // runs. Popups still loading are not in it.
    const auto open = _popupsStack;
    if (open.empty())
        return hiddenCallback();
    // All popups share one counter, set to the full number before the first is hidden, so an
    // immediate answer can't end it early. With three open it goes 2, 1, 0, and the third answer
    // makes the call.
    const auto countdown = [left = std::make_shared<size_t>(open.size()), hiddenCallback] {
        if (--*left == 0)
            hiddenCallback();
    };
    for (const auto& popup : open)
        popup->Hide(countdown);
}

// The parameters are taken by value so that they live in the coroutine across its waits. A failed
// load removes the entry, which ends the wait too.
Engine::Routine PopupSystem::ShowPopupWaitUntilLoaded(SceneReferenceRef popupScene, PopupArgs popupArgs)
{
    Show(popupScene, std::move(popupArgs));
    co_await Engine::Until([&] {
        const auto* entry = _entries.Find(popupScene->GetScenePath());
        return !entry || !entry->IsLoading();
    });
}

Engine::Routine PopupSystem::ShowPopupWaitUntilShown(SceneReferenceRef popupScene, PopupArgs popupArgs)
{
    co_await ShowPopupWaitUntilLoaded(popupScene, std::move(popupArgs));
    // Empty when the loading failed, and then the wait below ends at once.
    const auto popup = GetPopup(popupScene);
    co_await Engine::Until([&] { return !popup || popup->IsShown(); });
}

Engine::Routine PopupSystem::ShowPopupWaitUntilHidden(SceneReferenceRef popupScene, PopupArgs popupArgs)
{
    co_await ShowPopupWaitUntilLoaded(popupScene, std::move(popupArgs));
    const auto popup = GetPopup(popupScene);
    co_await Engine::Until([&] { return !popup || popup->IsHidden(); });
}

Engine::Routine PopupSystem::HideAndWaitUntilHidden(SceneReferenceRef popupScene)
{
    const auto popup = GetPopup(popupScene);
    if (!popup || popup->IsHidden())
        co_return;
    popup->Hide();
    co_await Engine::Until([&] { return !popup || popup->IsHidden(); });
}

Engine::Ref<Popup> PopupSystem::GetPopup(const SceneReferenceRef& popupScene) const
{
    const auto* entry = _entries.Find(popupScene->GetScenePath());
    return entry ? entry->Popup : nullptr;
}

PopupSystem::PopupArgs PopupSystem::GetPopupArgs(const std::string& scenePath) const
{
    const auto* entry = _entries.Find(scenePath);
    return entry ? entry->Args : nullptr;
}

bool PopupSystem::IsPopupLoading() const
{
    return std::ranges::any_of(_entries, [](const auto& each) { return each.second.IsLoading(); });
}

bool PopupSystem::IsShowingPopup(const SceneReferenceRef& popupScene) const
{
    const auto* entry = _entries.Find(popupScene->GetScenePath());
    // A popup on its way counts as showing. The order matters, as there is no popup to ask until
    // the loading is over.
    return entry && (entry->IsLoading() || !entry->Popup->IsHidden());
}

AsyncProcess PopupSystem::PreloadPopup(const SceneReferenceRef& popupScene)
{
    // Makes no entry, so `GetPopup` doesn't see the scene, and `Show` doesn't refuse it later.
    return _loadingSystem->PreloadScene(
        popupScene->GetScenePath(), LoadingPriority::Low, SceneInitializationMode::None);
}

ResourceHandle PopupSystem::LoadPopup(const SceneReferenceRef& popupScene)
{
    return _loadingSystem->LoadSceneAdditive(
        popupScene->GetScenePath(), SceneInitializationMode::None, LoadingPriority::Low);
}

void PopupSystem::OnHidden(Popup& popup)
{
    // Raised while the entry still exists, so that listeners can still get the popup's arguments
    // from `GetPopupArgs`.
    PopupClosed.Raise(popup);
    Remove(popup);
}

void PopupSystem::Remove(Popup& popup)
{
    // Searches by the popup itself, as the events don't carry a path. One that has been removed
    // already is no longer found, so a second call does nothing.
    const auto found = std::ranges::find_if(_entries, [&](const auto& each) { return each.second.Popup == &popup; });
    if (found == _entries.end())
        return;
    popup.Hidden.Remove(this, &PopupSystem::OnHidden);
    popup.Destroying.Remove(this, &PopupSystem::Remove);
    std::erase(_popupsStack, Engine::Ref(popup));
    ResetSorting();
    // `Forget` still needs the path after it has removed the entry, so it gets a copy instead of a
    // reference to the entry's key.
    Forget(std::string((*found).first));
}

void PopupSystem::Forget(const std::string& scene)
{
    auto* entry = _entries.Find(scene);
    if (!entry)
        return;
    entry->InputLock.Release();
    entry->Controls.Release();
    _loadingSystem->DeactivateScene(scene);
    // `entry` is invalid from here on, hence the tokens go first. With the entry gone before the
    // scene is released, a late load callback fails `IsExpected`.
    _entries.Remove(scene);
    _scenes->ReleaseScene(scene);
}

/// The popups go with the scene that they were opened over, without being hidden, and so do those still on their way.
void PopupSystem::OnSingleLoadPreparing()
{
    RemoveAll();
    if (_popupsTintAnimator) { // else it would fade over the new scene
        auto& tint = _popupsTintAnimator->GetObject();
        tint.SetActive(false);
        tint.SetActive(true);
    }
    Start(RemoveLatecomers());
}

Engine::Routine PopupSystem::RemoveLatecomers()
{
    co_await Engine::EndOfFrame(); // whoever waited for a popup to go may have opened the next one
    RemoveAll();
}

void PopupSystem::RemoveAll()
{
    // Goes over a copy, since `Remove` erases from the stack. It takes the entries along, so those
    // left afterwards are still loading. `PopupClosed` is not raised for any of them.
    for (const auto& popup : std::vector(_popupsStack))
        Remove(*popup);
    std::vector<std::string> loading;
    // The paths are gathered first because `Forget` changes the map.
    for (const auto& [scene, entry] : _entries)
        loading.push_back(scene);
    for (const auto& scene : loading)
        Forget(scene);
}

void PopupSystem::ResetSorting()
{
    const int count = int(_popupsStack.size());
    // Comes before the early return, so that the tint also goes with the last popup, unless a
    // keeper holds it.
    if (_popupsTintAnimator)
        _popupsTintAnimator->SetBool(_popupsTintAnimatorVisibilityParam, count > 0 || _tintKeepers.GetCount() > 0);
    if (count == 0)
        return;
    // Leaves a gap below the top popup for the tint. With three popups the lower ones get 0 and 1,
    // the tint 3 and the top one 4; a single popup gets 2, over the tint at 1.
    for (int i = 0; i < count; ++i) {
        const bool isOnTop = i == count - 1;
        _popupsStack[size_t(i)]->GetSorter()->SetSorting(_sortingLayerId, isOnTop ? count + 1 : i);
    }
    if (_popupsTintSort)
        _popupsTintSort->SetSorting(_sortingLayerId, count);
}

}
