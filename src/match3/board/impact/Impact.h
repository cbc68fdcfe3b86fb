#pragma once

#include "engine/Event.h"
#include "engine/Object.h"
#include "engine/Ref.h"
#include "match3/board/impact/ImpactTypeRef.h"

#include <string>

namespace Morvane::Match3 {

class CellComponent;

/// A value of one kind aimed at one cell. It waits there, so that everybody can see what is coming, until it is
/// performed or cancelled, once. Negative values take health.
class Impact final : public Engine::Object {
public:
    enum class ExecutionState { Undefined = 0, Began = 1, Performed = 2, Cancelled = 3 };

    /// Only cells make impacts.
    Impact(CellComponent& cell, int value, ImpactTypeRef type, int id);

    CellComponent& GetCell() const { return *_cell; }
    int GetValue() const { return _value; }
    const ImpactTypeRef& GetType() const { return _type; }
    /// The same for all impacts of one scheduling call.
    int GetId() const { return _id; }
    ExecutionState GetState() const { return _state; }

    /// For effects that arrive later: the cell is busy from now on.
    void Begin();
    /// Passes the value through the cell. Begins first if that has not happened.
    void Perform();
    void PerformUnlessCancelled();
    void Cancel();

    Engine::Event<Impact&> Begining;
    Engine::Event<Impact&> Performing;
    Engine::Event<Impact&> Cancelling;

    /// Free text for whoever looks for a fault.
    std::string Description;

private:
    Engine::Ref<CellComponent> _cell;
    int _value;
    ImpactTypeRef _type;
    int _id;
    ExecutionState _state = ExecutionState::Undefined;
};

}
