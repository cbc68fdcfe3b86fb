#pragma once

#include "core/app/general/Token.h"
#include "engine/Asset.h"

#include <string>
#include <vector>

namespace Morvane::Match3 {

class CellComponent;
class CellProcessType;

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
    /// Runs until the token goes.
    Core::Token Lock(const Type& type);

    bool IsOngoing(const CellProcessType& type) const;
    size_t GetCount() const { return _running.size(); }
    /// One line for each running process.
    std::string Describe() const;

private:
    CellComponent& _cell;
    std::vector<Type> _running;
};

}
