/*
 * Drives one impact through its states: each step sets the new state first, then raises the
 * impact's own event, then tells the cell's controller, so listeners already see the new state.
 */
#include "match3/board/impact/Impact.h"

#include "engine/Error.h"
#include "engine/Log.h"
#include "match3/board/cell/CellComponent.h"
#include "match3/board/impact/ImpactType.h"

namespace Morvane::Match3 {

Impact::Impact(CellComponent& cell, int value, ImpactTypeRef type, int id)
    : _cell(cell)
    , _value(value)
    , _type(std::move(type))
    , _id(id)
{
}

void Impact::Begin()
{
    _state = ExecutionState::Began;
    Begining.Raise(*this);
    _cell->Impacts.Begin();
}

void Impact::Perform()
{
    if (_state == ExecutionState::Cancelled)
        throw Engine::InvalidOperationError("Called Perform() right after Cancel()");
    // Performing directly still goes through Begin(), so the cell hears of the beginning before it
    // gets the value.
    if (_state != ExecutionState::Began)
        Begin();
    _state = ExecutionState::Performed;
    Performing.Raise(*this);
    _cell->Impacts.Perform(*this);
}

void Impact::PerformUnlessCancelled()
{
    if (_state != ExecutionState::Cancelled)
        Perform();
}

void Impact::Cancel()
{
    if (_state == ExecutionState::Cancelled) {
        Engine::Log::Warning("Cancelling already cancelled impact. Skipping..");
        return;
    }
    // Read before the state is overwritten, because the cell is told whether Begin() had reached
    // it.
    const bool hasBegun = _state == ExecutionState::Began;
    _state = ExecutionState::Cancelled;
    Cancelling.Raise(*this);
    _cell->Impacts.Cancel(*this, hasBegun);
}

}
