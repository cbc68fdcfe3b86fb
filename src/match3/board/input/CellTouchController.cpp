/*
 * Turns the gestures of one cell into events. OnStart() wraps each handler in a check that the
 * cell lies in the current active rect, made when the gesture fires and not when it is connected.
 * What passes goes to the cell presenter's event first, for single and long taps then to the view
 * of the chip in the cell, and last to the static event that all cells share.
 */
#include "match3/board/input/CellTouchController.h"

#include "engine/TypeBuilder.h"
#include "engine/input/DragGesture.h"
#include "engine/input/TapGesture.h"
#include "match3/board/cell/CellComponent.h"
#include "match3/board/cell/ICellPresenter.h"
#include "match3/board/chip/ChipComponent.h"
#include "match3/board/chip/IChipPresenter.h"

namespace Morvane::Match3 {

REGISTER_TYPE(CellTouchController);

Engine::Event<> CellTouchController::Match3CellTapped;
Engine::Event<> CellTouchController::Match3CellDoubleTapped;
Engine::Event<> CellTouchController::Match3CellLongTapped;
Engine::Event<> CellTouchController::Match3CellSwiped;

namespace {

    Engine::Ref<IChipPresenter> GetChipView(const CellComponent& cell)
    {
        // Null both for an empty cell and for a chip without a presenter, so callers need one
        // check.
        const auto chip = cell.GetChip();
        return chip ? chip->GetPresenter() : nullptr;
    }

}

void CellTouchController::Describe(Engine::TypeBuilder<CellTouchController>& type)
{
    type.Field("_tapGesture", &CellTouchController::_tapGesture)
        .Field("_doubleTapGesture", &CellTouchController::_doubleTapGesture)
        .Field("_longTapGesture", &CellTouchController::_longTapGesture)
        .Field("_transformGesture", &CellTouchController::_transformGesture)
        .Field("_cell", &CellTouchController::_cell)
        .Field("_cellPresenter", &CellTouchController::_cellPresenter);
}

void CellTouchController::OnStart()
{
    const auto connect = [this](auto gesture, auto event, void (CellTouchController::*report)()) {
        // Captures the handler by value, because the wrapper is called long after OnStart() has
        // returned.
        const auto reportInZone = [this, report] {
            if (_cell->IsInCurrentActiveRect())
                (this->*report)();
        };
        // A gesture that was not set up is skipped, and the others still work.
        if (gesture)
            ((*gesture).*event).Add({ *this, reportInZone });
    };
    connect(_tapGesture, &Engine::TapGesture::Tapped, &CellTouchController::OnTapped);
    connect(_doubleTapGesture, &Engine::TapGesture::Tapped, &CellTouchController::OnDoubleTapped);
    connect(_longTapGesture, &Engine::TapGesture::Tapped, &CellTouchController::OnLongTapped);
    connect(_transformGesture, &Engine::DragGesture::Dragged, &CellTouchController::OnDragged);
}

void CellTouchController::OnTapped()
{
    _cellPresenter->CellTapped.Raise(*_cell);
    // Looked up after the event, so it is the chip that stands there once the listeners are done.
    if (const auto view = GetChipView(*_cell))
        view->OnTapped();
    Match3CellTapped.Raise();
}

/// The chip's view hears of it through the command queue.
void CellTouchController::OnDoubleTapped()
{
    _cellPresenter->CellDoubleTapped.Raise(*_cell);
    Match3CellDoubleTapped.Raise();
}

void CellTouchController::OnLongTapped()
{
    _cellPresenter->CellLongTapped.Raise(*_cell);
    if (const auto view = GetChipView(*_cell))
        view->OnLongTapped();
    Match3CellLongTapped.Raise();
}

void CellTouchController::OnDragged()
{
    const auto way = _transformGesture->GetDelta().Flat();
    // Passes the presenter where the taps pass the cell; the chip's view is not told of a swipe
    // here.
    _cellPresenter->CellSwiped.Raise(*_cellPresenter, way);
    _transformGesture->Cancel(); // one drag is one swipe
    Match3CellSwiped.Raise();
}

}
