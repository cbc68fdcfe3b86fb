/*
 * Answers a denied move by setting the animator trigger for its direction on the view whose chip
 * stands in the cell the move started from.
 */
#include "match3/presentation/ChipMovingDeniedPresenter.h"

#include "core/app/di/DependencyContainer.h"
#include "engine/SceneObject.h"
#include "engine/TypeBuilder.h"
#include "match3/board/cell/CellComponent.h"
#include "match3/board/chip/ChipComponent.h"
#include "match3/board/chip/IChipPresenter.h"
#include "match3/board/moving/MovesSystem.h"

namespace Morvane::Match3 {

REGISTER_TYPE(ChipMovingDeniedPresenter);

void ChipMovingDeniedPresenter::Describe(Engine::TypeBuilder<ChipMovingDeniedPresenter>& type)
{
    type.Field("_directionTriggerList", &ChipMovingDeniedPresenter::_directionTriggerList);
}

void ChipMovingDeniedPresenter::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_movesSystem);
}

void ChipMovingDeniedPresenter::OnEnabled()
{
    // Needs the injected system; the subscription lasts only while the behaviour is enabled.
    _movesSystem->MoveDenied.Add(WhileEnabled(this), &ChipMovingDeniedPresenter::OnMoveDenied);
}

void ChipMovingDeniedPresenter::OnMoveDenied(CellComponent& cellFrom, Direction direction)
{
    const auto view = GetObject().Get<IChipPresenter>();
    // The event names a cell and not a view, so each view compares it with its own chip's cell. A
    // view without a chip, or a chip without a cell, never matches.
    if (const auto chip = view->GetChip(); chip && chip->GetCell() == &cellFrom)
        view->SetTrigger(_directionTriggerList.Get(direction));
}

}
