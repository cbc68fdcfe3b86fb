/*
 * Ties one running process of a cell to the lifetime of a movable object, which may also be empty.
 */
#pragma once

#include "engine/Asset.h"
#include "engine/Ref.h"

#include <utility>

namespace Morvane::Match3 {

class CellProcesses;
class CellProcessType;
class CellComponent;

/// Keeps a process running on a cell until it is released or goes.
class CellProcessLock {
public:
    CellProcessLock() = default;
    CellProcessLock(CellComponent& cell, Engine::AssetRef<CellProcessType> type);
    // The source loses its cell, so its destructor ends nothing and the process is not ended
    // twice.
    CellProcessLock(CellProcessLock&& other) noexcept
        : _cell(std::exchange(other._cell, nullptr))
        , _type(std::move(other._type))
    {
    }
    // The parameter leaves with what this lock held before, so an earlier process ends when the
    // parameter is destroyed.
    CellProcessLock& operator=(CellProcessLock other) noexcept
    {
        std::swap(_cell, other._cell);
        std::swap(_type, other._type);
        return *this;
    }
    ~CellProcessLock();

    void Release();

private:
    Engine::Ref<CellComponent> _cell;
    Engine::AssetRef<CellProcessType> _type;
};

}
