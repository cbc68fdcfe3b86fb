/*
 * Listens for swipes on the cells and hands them to the player's moves, which choose the direction
 * and the route.
 */
#include "match3/board/input/SwipeInput.h"

#include "engine/TypeBuilder.h"
#include "match3/board/cell/CellComponent.h"
#include "match3/board/cell/ICellPresenter.h"

namespace Morvane::Match3 {

REGISTER_TYPE(SwipeInput);

void SwipeInput::InjectDependencies(Core::DependencyContainer& container)
{
    // Both calls are needed: the base gets its grid, and the moves helper resolves its own
    // dependencies.
    BaseInputComponent::InjectDependencies(container);
    _moves.InjectDependencies(container);
}

void SwipeInput::Listen(ICellPresenter& presenter)
{
    presenter.CellSwiped.Add(WhileEnabled(this), &SwipeInput::OnCellSwiped);
}

void SwipeInput::OnCellSwiped(ICellPresenter& presenter, Engine::Vector2 way)
{
    // A presenter without a cell, or an empty cell, is ignored.
    if (const auto cell = presenter.GetCell(); cell && !cell->IsEmpty())
        _moves.Move(*cell, way);
}

}
