#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IDisposable.h"
#include "core/app/di/IInitable.h"
#include "core/app/di/IInjectable.h"
#include "core/app/general/Token.h"
#include "engine/Asset.h"
#include "engine/Event.h"
#include "engine/Routine.h"

#include <memory>
#include <vector>

namespace Morvane::Engine {
class CanvasGroup;
template <class T>
class TypeBuilder;
}

namespace Morvane::Core {

class CanvasSorter;
template <class... Args>
class DataEvent;
class DataVariableAssetEvent;
class DataVariablesManager;
class InputLockSystem;
class Instantiator;
class IPopupDestabilizer;
class PopupSystem;
class SimpleAnimation;
enum class SimpleAnimationType;

/// Stands at the top of a popup's scene: shows and hides it, and tells everybody how far that is. Nothing outside its
/// list can be touched while it moves. `PopupSystem` opens it; a popup with work of its own derives from this and calls
/// the base's method in whatever it overrides.
class Popup : public BaseBehaviour, public IInjectable, public IInitable, public IDisposable {
public:
    enum class State { Hidden = 0, Showing = 1, Shown = 2, Hiding = 3 };

    /// What whoever opens a popup tells it. A popup that needs more derives its own. Each call runs once at most.
    struct Args {
        virtual ~Args() = default;

        Engine::Handler<> ShowedCallback; ///< it has come to rest
        Engine::Handler<> ClosingCallback;
        Engine::Handler<> ClosedCallback;
    };

    static void Describe(Engine::TypeBuilder<Popup>& type);

    /// The call comes when it is shown: now, if it is already.
    void Show(Engine::Handler<> shownCallback = {});
    /// The call comes when it is hidden: now, if it is already. A popup that is still showing is shown first.
    void Hide(Engine::Handler<> hiddenCallback = {});

    State GetState() const { return _state; }
    bool IsShowing() const { return _state == State::Showing; }
    bool IsShown() const { return _state == State::Shown; }
    bool IsHidden() const { return _state == State::Hidden; }
    const Engine::Ref<CanvasSorter>& GetSorter() const { return _canvasSorter; }

    void AddDestabilizer(IPopupDestabilizer& destabilizer);
    void RemoveDestabilizer(IPopupDestabilizer& destabilizer);
    bool IsPopupStable() const;
    /// Now or later. Only the last such call is kept.
    void ExecuteAfterStabilization(Engine::Handler<> action);

    void SetPopupInteractable(bool isInteractable);
    void LockInput();
    void UnlockInput() { _inputLock.Release(); }

    Engine::Event<Popup&> Showing;
    Engine::Event<Popup&> Shown;
    Engine::Event<Popup&> Hiding;
    Engine::Event<Popup&> Hidden;
    Engine::Event<Popup&> Destroying;

protected:
    void InjectDependencies(DependencyContainer& container) override;
    void Init() override;
    void Dispose() override;
    void OnEnabled() override;
    void OnDisabled() override;
    void OnDestroyed() override;

    /// Takes what `PopupSystem::Show` was given; may be none.
    virtual void Initialize(const std::shared_ptr<Args>& popupArgs) { _args = popupArgs; }
    virtual void OnShowing();
    virtual void OnShown();
    /// The hiding goes on when it ends: a derived popup may wait before or after the base's.
    virtual Engine::Routine OnHidingRoutine();
    /// Also when the scene goes while the popup is open: then `IsDisposing`, and nothing new may be opened.
    virtual void OnHidden();
    bool IsDisposing() const { return _isDisposing; }

    Engine::Ref<Instantiator> _instantiator;
    Engine::Ref<PopupSystem> _popupSystem;
    Engine::Ref<DataVariablesManager> _dataVariablesManager;
    Engine::Ref<InputLockSystem> _inputLockSystem;

private:
    using Callbacks = std::vector<Engine::Handler<>>;

    Engine::Routine HideStepByStep();
    void PlayHiding();
    /// Goes on at once when there is nothing to play.
    void Play(SimpleAnimationType type);
    void Finish(SimpleAnimationType type);
    void OnDestabilized() { SetPopupInteractable(false); }
    void OnStabilized();

    // Those beside the popup when none are named
    Engine::Ref<CanvasSorter> _canvasSorter;
    Engine::Ref<SimpleAnimation> _animation;
    Engine::Ref<Engine::CanvasGroup> _canvasGroup;

    bool _disableLockInput = false;
    std::vector<Engine::Ref<Engine::Component>> _inputLockIgnore; ///< what can be touched while it moves
    Engine::AssetRef<DataVariableAssetEvent> _shownEventAsset;
    Engine::AssetRef<DataVariableAssetEvent> _hiddenEventAsset;

    std::shared_ptr<Args> _args;
    State _state = State::Hidden;
    bool _isDisposing = false;
    std::vector<Engine::Ref<IPopupDestabilizer>> _destabilizers;
    Token _inputLock;
    Token _cover; ///< lets the player answer whatever he was shown to touch before
    Engine::Ref<DataEvent<>> _shownEvent;
    Engine::Ref<DataEvent<>> _hiddenEvent;
    Callbacks _shownCallbacks;
    Callbacks _hiddenCallbacks;
    Engine::Handler<> _stabilized;
    Engine::RoutineHandle _hiding;
};

}
