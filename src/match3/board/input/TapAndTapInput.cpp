/*
 * Turns two taps into a move. The first tap selects a cell; the next one either sends the selected
 * chip towards the tapped cell, when the moves system finds that possible, or selects the tapped
 * cell instead. A swipe drops the selection, and so do changes of the controls modes, apart from
 * those set up to keep it.
 */
#include "match3/board/input/TapAndTapInput.h"

#include "core/app/controls/GameControlsSystem.h"
#include "core/app/di/DependencyContainer.h"
#include "engine/Transform.h"
#include "engine/TypeBuilder.h"
#include "match3/board/cell/CellComponent.h"
#include "match3/board/cell/ICellPresenter.h"
#include "match3/board/moving/MovesSystem.h"

#include <algorithm>

namespace Morvane::Match3 {

REGISTER_TYPE(TapAndTapInput);

void TapAndTapInput::Describe(Engine::TypeBuilder<TapAndTapInput>& type)
{
    type.Base<BaseTapInput>()
        .Field("_boosterTappingControls", &TapAndTapInput::_boosterTappingControls)
        .Field("_setCellSelectedModes", &TapAndTapInput::_setCellSelectedModes);
}

void TapAndTapInput::InjectDependencies(Core::DependencyContainer& container)
{
    BaseTapInput::InjectDependencies(container);
    _moves.InjectDependencies(container);
    container.Resolve(_gameControlsSystem);
}

void TapAndTapInput::Listen(ICellPresenter& presenter)
{
    presenter.CellTapped.Add(WhileEnabled(this), &TapAndTapInput::OnCellTapped);
    presenter.CellSwiped.Add(WhileEnabled(this), &TapAndTapInput::Deselect);
}

void TapAndTapInput::OnSwitched(bool isOn)
{
    if (isOn)
        _gameControlsSystem->GetDefaultContext().GameControlsModeActivityChanged.Add(
            WhileEnabled(this), &TapAndTapInput::OnModeActivityChanged);
    BaseTapInput::OnSwitched(isOn);
}

void TapAndTapInput::OnCellTapped(CellComponent& cell)
{
    const auto isLocked = [this](const auto& control) {
        return _gameControlsSystem->IsControlInState(control, Core::GameControl::State::Locked);
    };
    const auto selected = GetSelectedCell();
    // A second tap on the selected cell leaves it selected.
    if (selected == &cell || std::ranges::any_of(_boosterTappingControls, isLocked))
        return;
    // Asked while the selection still stands; `selected` keeps the cell for the move after
    // Deselect.
    const bool isMove = selected && _moves.GetMovesSystem().IsMovePossible(*selected, &cell);
    Deselect();
    // The way points from the selected cell to the tapped one; the other way round the chip would
    // set off backwards.
    if (isMove)
        _moves.Move(*selected, (cell.GetTransform().GetPosition() - selected->GetTransform().GetPosition()).Flat());
    else
        Select(cell);
}

void TapAndTapInput::OnModeActivityChanged(const Core::GameControlsModeRef& mode, bool isEnabled)
{
    // With an empty list, each change of modes deselects.
    if (!isEnabled || std::ranges::find(_setCellSelectedModes, mode) == _setCellSelectedModes.end())
        Deselect();
}

}
