#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/controls/GameControlsMode.h"
#include "core/app/di/IDisposable.h"
#include "core/app/di/IInitable.h"
#include "core/app/di/IInjectable.h"
#include "core/app/general/Token.h"
#include "core/app/invocation/DeferredInvocation.h"
#include "core/app/scenes/SceneReference.h"
#include "engine/Routine.h"
#include "match3/board/views/ViewHold.h"

#include <vector>

namespace Morvane::Core {
class GameControlsSystem;
class InputLockSystem;
class Instantiator;
}

namespace Morvane::Engine {
class TapGesture;
}

namespace Morvane::Match3 {

class BaseBoosterSystem;
class BoosterScreenShadingPresenter;
class CellComponent;
class GridSystem;
class GridZoneSystem;

/// Gives a booster into the player's hand with a tap on its button. Only the board can be touched then, everything else
/// is shaded, and a tap there puts the booster back. Who has none left is offered more.
class BoosterPresenter : public Core::BaseBehaviour,
                         public Core::IInjectable,
                         public Core::IInitable,
                         public Core::IDisposable {
public:
    enum class CellInputMode { SingleTap = 1, Swipe = 2 };

    static void Describe(Engine::TypeBuilder<BoosterPresenter>& type);

protected:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void Init() override;
    void Dispose() override;
    void OnEnabled() override;
    void OnDisabled() override;

    virtual BaseBoosterSystem& GetBoosterSystem() const = 0;
    /// The booster is at work; meanwhile it stays in the player's hand.
    virtual bool IsAnimationPlaying() const = 0;
    /// While the booster is in the player's hand.
    virtual void OnCellTapped(CellComponent& cell) = 0;

    bool IsReadyToUse() const;
    /// To be called when the booster has done its work.
    void FinishAnimation();

    const Engine::Ref<GridSystem>& GetGridSystem() const { return _gridSystem; }
    const Engine::Ref<Core::Instantiator>& GetInstantiator() const { return _instantiator; }

private:
    void ToggleBoosterMode();
    /// One booster at a time, and only where the game allows it.
    bool CanBeActivated() const;
    void EnterBoosterMode();
    /// Refused while the booster works and while the shade changes.
    void ExitBoosterMode();
    void ExitBoosterModeSoon();
    Engine::Routine ExitWhenPossible();
    void LeaveBoosterMode();
    void OfferBoosters();

    bool CanExit() const;
    void ListenToTaps();
    void LockInput();

    void OnControlStateChanged(Core::GameControl::State state);
    void OnStartingMovingToNextZone(Core::Hold& start);

    Engine::Ref<Engine::TapGesture> _enterModeTapGesture;
    Engine::Ref<Engine::TapGesture> _exitModeTapGesture;
    Core::GameControlsModeRef _controlsMode;
    Core::GameControlRef _boosterControl;
    CellInputMode _cellInputMode = CellInputMode::SingleTap;
    Core::SceneReferenceRef _notEnoughBoosterPopup;

    Engine::Ref<GridSystem> _gridSystem;
    Engine::Ref<GridZoneSystem> _gridZoneSystem;
    Engine::Ref<Core::GameControlsSystem> _gameControlsSystem;
    Engine::Ref<Core::InputLockSystem> _inputLockSystem;
    Engine::Ref<Core::Instantiator> _instantiator;
    Engine::Ref<BoosterScreenShadingPresenter> _boosterTint;
    std::vector<Engine::Ref<BaseBoosterSystem>> _allBoosters;

    Core::Token _inputLock;
    Core::Token _mode;
    Engine::Phase _inHand; ///< the cells and what lies around them are listened to
    ViewHold _zoneChange; ///< held until the booster has done its work
    Engine::RoutineHandle _exit;
};

}
