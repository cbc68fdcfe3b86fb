#pragma once

#include "engine/Event.h"
#include "match3/board/cell/CellProcessLock.h"

#include <string>
#include <vector>

namespace Morvane::Match3 {

/// What keeps a cell busy: a begun impact, a chip being hit, a swap. One kind may run several times at once.
class CellProcesses {
public:
    using Type = Engine::AssetRef<CellProcessType>;

    explicit CellProcesses(CellComponent& cell)
        : _cell(cell)
    {
    }

    /// The first one makes the cell unstable.
    void Begin(const Type& type);
    /// With the last one the cell is stable again. One end too many is an error in the log.
    void End(const Type& type);
    [[nodiscard]] CellProcessLock Lock(const Type& type) { return { _cell, type }; }

    bool IsOngoing(const CellProcessType& type) const;
    size_t GetCount() const { return _running.size(); }
    /// One line for each running process.
    std::string Describe() const;

private:
    CellComponent& _cell;
    std::vector<Type> _running;
};

}
