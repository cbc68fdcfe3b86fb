#pragma once

#include "engine/Vector.h"
#include "match3/board/input/BaseInputComponent.h"
#include "match3/board/input/PlayerMoves.h"

namespace Morvane::Match3 {

/// Moves a chip in the direction in which the player swipes it.
class SwipeInput final : public BaseInputComponent {
private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void Listen(ICellPresenter& presenter) override;

    void OnCellSwiped(ICellPresenter& presenter, Engine::Vector2 way);

    PlayerMoves _moves;
};

}
