#pragma once

#include "core/app/di/IInjectable.h"
#include "engine/Routine.h"
#include "engine/Vector.h"
#include "match3/board/views/ViewHold.h"
#include "match3/presentation/BaseGridAnimatee.h"

#include <optional>

namespace Morvane::Match3 {

class GridAnimator;

/// Base of the views of what a level has besides cells and chips: off until the board appears, and off again when it
/// has gone. Without a player of its own it needs no time for either.
class BoardPartPresenter : public BaseGridAnimatee, public Core::IInjectable {
public:
    void SetupGridAnimatee() override;
    void PlayGridAnimation(Core::SimpleAnimationType type, const Core::Hold& end) override;
    void StopAllAnimations() override;

protected:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void OnDestroyed() override { LeaveBoard(); }

    /// In place of where it took part before.
    void JoinBoard(Engine::Vector2Int gridPosition);
    void LeaveBoard();
    bool IsOnBoard() const { return _registeredGridPosition.has_value(); }

private:
    Engine::Routine Animate(Core::SimpleAnimationType type, ViewHold end);

    Engine::Ref<GridAnimator> _gridAnimator;
    std::optional<Engine::Vector2Int> _registeredGridPosition;
    Engine::RoutineHandle _animation;
};

}
