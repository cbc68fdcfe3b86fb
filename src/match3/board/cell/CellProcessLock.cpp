/*
 * Begins a process when a lock is built and ends it once, on release or destruction.
 */
#include "match3/board/cell/CellProcessLock.h"

#include "engine/Log.h"
#include "match3/board/cell/CellComponent.h"
#include "match3/board/cell/CellProcessType.h"

namespace Morvane::Match3 {

CellProcessLock::CellProcessLock(CellComponent& cell, Engine::AssetRef<CellProcessType> type)
    : _cell(cell)
    , _type(std::move(type))
{
    cell.Processes.Begin(_type);
}

CellProcessLock::~CellProcessLock()
{
    // A destructor that lets an exception out terminates the program, and End raises events whose
    // handlers may throw.
    try {
        Release();
    } catch (...) {
        Engine::Log::CurrentException(_cell.Get());
    }
}

void CellProcessLock::Release()
{
    if (const auto cell = std::exchange(_cell, nullptr))
        cell->Processes.End(_type);
}

}
