/*
 * Plays an animation, and an effect if there is one, when a chip comes to a cell with a shorter
 * way down than its last one. The way is measured along the fall paths, so it also holds where
 * gravity does not point down the screen.
 */
#include "match3/mechanics/ways/FallingProgressPresenter.h"

#include "core/app/di/DependencyContainer.h"
#include "core/app/di/Instantiator.h"
#include "engine/Transform.h"
#include "engine/TypeBuilder.h"
#include "engine/animation/ClipPlayer.h"
#include "match3/board/cell/CellComponent.h"
#include "match3/board/chip/ChipComponent.h"
#include "match3/board/moving/GravitySystem.h"

#include <utility>

namespace Morvane::Match3 {

REGISTER_TYPE(FallingProgressPresenter);

void FallingProgressPresenter::Describe(Engine::TypeBuilder<FallingProgressPresenter>& type)
{
    type.Field("_player", &FallingProgressPresenter::_player)
        .Field("_nearerAnimation", &FallingProgressPresenter::_nearerAnimation)
        .Field("_nearerEffect", &FallingProgressPresenter::_nearerEffect);
}

void FallingProgressPresenter::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_instantiator, _gravitySystem);
}

void FallingProgressPresenter::Listen(ChipComponent& chip)
{
    // The first cell is only remembered, as there is nothing yet to compare it with.
    _restingPlace = chip.GetCell();
    chip.Movement.Moved.Add(WhileFollowing(this), &FallingProgressPresenter::OnMoved);
}

void FallingProgressPresenter::OnMoved(ChipComponent& chip)
{
    // Stored before any return, so the next move is compared with the latest cell even when this
    // one brings no reaction.
    const auto previous = std::exchange(_restingPlace, chip.GetCell());
    if (!previous || !_restingPlace || !_gravitySystem->IsActiveAndEnabled())
        return;
    // Going from 5 cells below to 3 plays the animation; a sideways move from 3 to 3, or one back
    // up, does not.
    if (CountRowsBelow(*_restingPlace) >= CountRowsBelow(*previous))
        return;
    _player->Play(_nearerAnimation);
    if (_nearerEffect)
        _instantiator->Instantiate(*_nearerEffect, GetTransform().GetPosition());
}

int FallingProgressPresenter::CountRowsBelow(CellComponent& cell) const
{
    int rows = 0;
    // Barriers are ignored, so an obstacle on the way does not change the count. The visitor
    // answers true for each cell, since rows is at least 1 after the increment.
    _gravitySystem->GetPaths().VisitDownstream(
        cell, { .Barriers = FallPaths::Barriers::Ignored }, [&rows](CellComponent&) { return ++rows > 0; });
    return rows;
}

}
