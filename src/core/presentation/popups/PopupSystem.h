#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IDisposable.h"
#include "core/app/di/IInitable.h"
#include "core/app/di/IInjectable.h"
#include "core/app/general/ReferenceCounter.h"
#include "core/app/general/ResourceHandle.h"
#include "core/app/scenes/SceneReference.h"
#include "core/presentation/popups/Popup.h"
#include "engine/OrderedMap.h"

#include <memory>
#include <string>
#include <vector>

namespace Morvane::Engine {
class Animator;
}

namespace Morvane::Core {

class GameControlsSystem;
class LoadingSystem;
class PopupSettingsMap;
class SceneHandleContainer;

/// Opens and closes popups, each a scene of its own, known by its name. The latest stands on top, before a tint over
/// all others. A popup has its own game controls as long as it is open, and its scene goes when it is hidden.
class PopupSystem final : public BaseBehaviour, public IInjectable, public IInitable, public IDisposable {
public:
    using PopupArgs = std::shared_ptr<Popup::Args>;

    static void Describe(Engine::TypeBuilder<PopupSystem>& type);

    /// Loads the scene first, so the popup is there some frames later. Throws while it is open, or not quite gone yet.
    void Show(const SceneReferenceRef& popupScene, PopupArgs popupArgs = {}, Engine::Handler<> shownCallback = {});
    void Hide(Popup& popup, Engine::Handler<> hiddenCallback = {}) { popup.Hide(std::move(hiddenCallback)); }
    void Hide(const SceneReferenceRef& popupScene, Engine::Handler<> hiddenCallback = {});
    /// The call comes when the last one is hidden.
    void HideAll(Engine::Handler<> hiddenCallback = {});

    // These end too when the popup can't be shown.
    Engine::Routine ShowPopupWaitUntilLoaded(SceneReferenceRef popupScene, PopupArgs popupArgs = {});
    Engine::Routine ShowPopupWaitUntilShown(SceneReferenceRef popupScene, PopupArgs popupArgs = {});
    Engine::Routine ShowPopupWaitUntilHidden(SceneReferenceRef popupScene, PopupArgs popupArgs = {});
    Engine::Routine HideAndWaitUntilHidden(SceneReferenceRef popupScene);

    /// Empty until its scene has been loaded.
    Engine::Ref<Popup> GetPopup(const SceneReferenceRef& popupScene) const;
    /// By the path of the popup's scene.
    PopupArgs GetPopupArgs(const std::string& scenePath) const;
    /// The first that was opened of those that are open.
    Engine::Ref<Popup> GetCurrentPopup() const { return _popupsStack.empty() ? nullptr : _popupsStack.front(); }
    bool IsPopupLoading() const;
    /// One is open or on its way.
    bool HasShowingPopup() const { return IsPopupLoading() || !_popupsStack.empty(); }
    bool IsShowingPopup(const SceneReferenceRef& popupScene) const;

    /// The tint also stays between one popup and the next, as long as this is held.
    Token KeepTint() { return _tintKeepers.Acquire(); }

    AsyncProcess PreloadPopup(const SceneReferenceRef& popupScene);
    ResourceHandle LoadPopup(const SceneReferenceRef& popupScene);

    Engine::Event<Popup&> PopupShowing;
    Engine::Event<Popup&> PopupClosed;

private:
    /// A popup from the request to show it until it is gone.
    struct Entry {
        PopupArgs Args;
        Engine::Handler<> ShownCallback;
        Token Controls;
        Token InputLock; ///< until the scene has been loaded
        AsyncProcess Load;
        Engine::Ref<Core::Popup> Popup; ///< empty until then

        bool IsLoading() const { return !Popup; }
    };

    void InjectDependencies(DependencyContainer& container) override;
    void Init() override;
    void Dispose() override;

    Token EnableControls(const SceneReferenceRef& popupScene);
    /// No longer when the popup was given up while it was loading.
    bool IsExpected(const std::string& scene, const BaseAsyncProcess* load) const;
    void OnLoaded(const std::string& scene);
    Engine::Ref<Popup> FindPopup(const std::string& scene) const;
    void OnHidden(Popup& popup);
    void Remove(Popup& popup);
    void Forget(const std::string& scene);
    void OnSingleLoadPreparing();
    Engine::Routine RemoveLatecomers();
    void RemoveAll();
    void ResetSorting();

    int _sortingLayerId = 0;
    Engine::AssetRef<PopupSettingsMap> _popupSettingsMap;
    Engine::Ref<CanvasSorter> _popupsTintSort;
    Engine::Ref<Engine::Animator> _popupsTintAnimator;
    std::string _popupsTintAnimatorVisibilityParam;

    Engine::Ref<Instantiator> _instantiator;
    Engine::Ref<InputLockSystem> _inputLockSystem;
    Engine::Ref<LoadingSystem> _loadingSystem;
    Engine::Ref<GameControlsSystem> _gameControlsSystem;

    std::shared_ptr<SceneHandleContainer> _scenes;
    Engine::OrderedMap<std::string, Entry> _entries; ///< by the scene's path
    std::vector<Engine::Ref<Popup>> _popupsStack; ///< the last one on top
    ReferenceCounter _tintKeepers { [this] { ResetSorting(); } };
};

}
