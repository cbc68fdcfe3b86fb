#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/controls/GameControl.h"
#include "core/app/di/IDisposable.h"
#include "core/app/di/IInjectable.h"
#include "engine/Routine.h"
#include "match3/board/BoardOrders.h"
#include "match3/board/actions/PlayerHint.h"

#include <optional>
#include <string>

namespace Morvane::Core {
class GameControlsSystem;
}

namespace Morvane::Match3 {

class FieldStabilizationSystem;
class IMovePointer;
class PlayerActionCollector;
class SwapSystem;

/// The animator triggers that the chips of a hint receive.
struct ChipAnimationInfo {
    static void Describe(Engine::TypeBuilder<ChipAnimationInfo>& type);

    /// For the chip that is to be moved that way, or to be tapped.
    const std::string& GetTriggerName(Direction direction) const;

    std::string ExitTriggerName;
    std::string IdleTriggerName; ///< for those that the move would match
    std::string TendsToLeftTriggerName;
    std::string TendsToTopTriggerName;
    std::string TendsToRightTriggerName;
    std::string TendsToBottomTriggerName;
    std::string TapToActivateTriggerName;
};

/// Shows the best move when the player has left the settled board alone for a while.
class AutoHintSystem final : public Core::BaseBehaviour, public Core::IInjectable, public Core::IDisposable {
public:
    static void Describe(Engine::TypeBuilder<AutoHintSystem>& type);

    /// Shows this action at once, in place of any other hint.
    void OverrideAndPlayMove(const PlayerAction& action);
    void StopAnimation();
    bool IsShowing() const { return bool(_hint); }

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void Dispose() override { StopAnimation(); }
    void OnEnabled() override;
    void OnDisabled() override;

    void OnActivityControlChanged(Core::GameControl::State state);
    void TryStart();
    Engine::Routine ShowAfterDelay();
    void Show(PlayerHint hint);
    void AnimateChips() const;
    void StopChips() const;
    void OnPressed();
    Engine::Routine AnimateChipsAgain();

    Core::GameControlRef _activityControl; ///< no hints while it is locked
    ChipAnimationInfo _chipAnimInfo;
    float _startDelay = 5;
    FieldStabilizationOrder _stabilizationOrder;

    Engine::Ref<FieldStabilizationSystem> _fieldStabilizationSystem;
    Engine::Ref<Core::GameControlsSystem> _controlsSystem;
    Engine::Ref<SwapSystem> _swapSystem;
    Engine::Ref<PlayerActionCollector> _playerActions;
    Engine::Ref<IMovePointer> _movePointer;

    Engine::RoutineHandle _start;
    std::optional<PlayerHint> _hint; ///< that is being shown
    bool _isPointing = false;
};

}
