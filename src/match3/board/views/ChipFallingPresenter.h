/*
 * Declares a view part that links three things: the chip's movement events, the mover that carries
 * the view, and the animator that plays falls and passages. The chip's move and the view's motion
 * end separately, and the hold ties them together.
 */
#pragma once

#include "core/app/di/IDisposable.h"
#include "core/app/di/IInjectable.h"
#include "core/app/invocation/DeferredInvocation.h"
#include "engine/Event.h"
#include "engine/Routine.h"
#include "match3/board/chip/ChipMovement.h"
#include "match3/board/views/ChipViewPart.h"
#include "match3/board/views/ViewHold.h"

#include <string>

namespace Morvane::Match3 {

class ChipMover;
class GravitySystem;

/// Lets a chip's view fall after its chip, a little slower than the one ahead of it, and pass through teleports.
class ChipFallingPresenter final : public ChipViewPart, public Core::IInjectable, public Core::IDisposable {
public:
    static void Describe(Engine::TypeBuilder<ChipFallingPresenter>& type);

    /// The view goes into a teleport, and comes out of its exit.
    Engine::Event<IChipPresenter&> TeleportingIn;
    Engine::Event<IChipPresenter&> TeleportingOut;

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void Dispose() override;
    void OnSwitchedOn() override;
    void OnSwitchedOff() override;
    void Listen(ChipComponent& chip) override;

    // Takes a hold on the end for falls and teleports only.
    void OnMoving(const ChipMove& move, Core::Hold& end);
    void OnMoved(ChipComponent& chip, ChipMovementType type);
    void StartFalling(ChipComponent& chip);
    void StartTeleporting();
    void OnTeleportingStateEntered();
    void OnImpacting();
    void EndTeleporting();
    void ReleaseEnd();
    Engine::Routine ResetInNextFrame();

    std::string _fallingParameterName = "IsFalling";
    // How much slower than the view ahead this one may be set to fall; a view that is already
    // faster than that keeps its speed, up to the speed ahead.
    float _speedDecrease = 2;
    // Lowest speed for a fall behind another view, unless that one is slower still.
    float _minSpeed = 1;
    std::string _teleportationTriggerName = "OnTeleportation";
    std::string _teleportingEndTriggerName = "OnTeleportingEnd";
    std::string _teleportingStateName = "Teleporting";
    std::string _teleportExitStateName = "TeleportExit";

    Engine::Ref<GravitySystem> _gravitySystem;
    Engine::Ref<ChipMover> _mover;
    // Keeps the chip's move from ending until the view has arrived, the passage is over or this
    // part is disposed.
    ViewHold _movingEnd;
    bool _isTeleporting = false;
    // The pending reset, kept so that a new move can stop it.
    Engine::RoutineHandle _reset;
};

}
