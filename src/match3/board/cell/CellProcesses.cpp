/*
 * Counts the work running on a cell as a plain list, in which the same type may stand several
 * times. The cell is told when the list gains its first entry and when it loses its last.
 */
#include "match3/board/cell/CellProcesses.h"

#include "engine/Log.h"
#include "match3/board/cell/CellComponent.h"
#include "match3/board/cell/CellProcessType.h"

#include <algorithm>

namespace Morvane::Match3 {

void CellProcesses::Begin(const Type& type)
{
    // With two swaps begun, the size goes 1, 2 and the cell is told at 1; the two ends bring it to
    // 1, then 0, and it is told again at 0.
    _running.push_back(type);
    if (_running.size() == 1)
        _cell.TellDestabilized();
}

void CellProcesses::End(const Type& type)
{
    const auto found = std::find(_running.begin(), _running.end(), type);
    // Returning here keeps an unmatched end from announcing stability a second time.
    if (found == _running.end()) {
        const auto position = _cell.GetGridPosition();
        Engine::Log::Error("Trying to end process " + _cell.GetDisplayText() +
                " that has not been started. At position: (" + std::to_string(position.X) + ", " +
                std::to_string(position.Y) + ") Process type is " + (type ? type->GetName() : "none"),
            &_cell);
        return;
    }
    _running.erase(found);
    if (!_running.empty())
        return;
    _cell.TellStabilized();
    _cell.StabilizedConcrete.Raise(_cell);
}

Core::Token CellProcesses::Lock(const Type& type)
{
    Begin(type);
    // The token keeps a reference and checks it, as the token may still be held when the cell is
    // gone.
    return Core::Token([cell = Engine::Ref(_cell), type] {
        if (cell)
            cell->Processes.End(type);
    });
}

bool CellProcesses::IsOngoing(const CellProcessType& type) const
{
    return std::any_of(_running.begin(), _running.end(), [&type](const Type& each) { return each == &type; });
}

std::string CellProcesses::Describe() const
{
    if (_running.empty())
        return {};
    std::string text = "\n\t(" + std::to_string(_running.size()) + " active processes):";
    for (const auto& type : _running)
        text += "\n\t" + (type ? type->GetName() : "none");
    return text;
}

}
