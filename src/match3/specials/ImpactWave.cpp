/*
 * Runs a set of impacts in order of delay, over several frames. Schedule makes the plan, Perform
 * locks the cells and begins the impacts, and Run performs each one when its delay has passed,
 * then releases the locks. The plan is shared between the wave and its routine, and its pointer
 * doubles as a mark: once `_plan` is another one or null, the routine gives up. Subclasses choose
 * the cells and the delays, and hear of hits and of the end.
 */
#include "match3/specials/ImpactWave.h"

#include "core/app/di/DependencyContainer.h"
#include "match3/board/GridSystem.h"
#include "match3/board/cell/CellComponent.h"
#include "match3/board/cell/CellProcessType.h"
#include "match3/board/impact/Impact.h"
#include "match3/board/impact/ImpactSystem.h"
#include "match3/board/impact/ImpactType.h"

#include <algorithm>
#include <utility>

namespace Morvane::Match3 {

void ImpactWave::InjectDependencies(Core::DependencyContainer& container) { container.Resolve(_grid, _impactSystem); }

/// A special chip that is hit plans its own impacts while these are being scheduled.
void ImpactWave::Schedule(const std::vector<PlannedCell>& cells, int value, const ImpactTypeRef& type)
{
    _state = State::Scheduled;
    _plan = std::make_shared<Plan>();
    if (cells.empty())
        return;
    std::vector<Engine::Ref<CellComponent>> targets;
    for (const auto& planned : cells)
        targets.push_back(planned.Cell);
    // The loop below pairs by index, so impacts[i] has to belong to cells[i].
    const auto impacts = _impactSystem->ScheduleImpact(targets, value, type);
    for (size_t i = 0; i < cells.size(); ++i)
        _plan->push_back({ cells[i].Cell, cells[i].Distance, impacts[i] });
}

void ImpactWave::CancelImpact()
{
    _state = State::None;
    // Clearing `_plan` first makes a running routine stop at its next check, without OnCompleted.
    // Impacts already performed are left alone, but their cells are unlocked too.
    const auto plan = std::exchange(_plan, nullptr);
    if (!plan)
        return;
    for (auto& hit : *plan) {
        const auto state = hit.Impact->GetState();
        if (state == Impact::ExecutionState::Undefined || state == Impact::ExecutionState::Began)
            hit.Impact->Cancel();
        hit.Lock.Release();
    }
}

void ImpactWave::Perform(const std::function<float(float)>& getDelay,
    const Engine::AssetRef<CellProcessType>& cellProcess, float additionalLockSeconds)
{
    _state = State::Started;
    // With nothing to hit, OnCompleted is called before Perform returns, so callers must have
    // their listeners ready.
    if (!_plan || _plan->empty()) {
        Complete();
        return;
    }
    for (auto& hit : *_plan) {
        hit.Delay = getDelay(hit.Distance);
        hit.Lock = hit.Cell->Processes.Lock(cellProcess);
        hit.Impact->Begin();
    }
    // The grid runs the routine, so it does not depend on the chip. shared_from_this needs a wave
    // that is owned by a shared_ptr.
    _grid->Start(Run(shared_from_this(), _plan, additionalLockSeconds));
}

Engine::Routine ImpactWave::Run(std::shared_ptr<ImpactWave>, std::shared_ptr<Plan> plan, float additionalLockSeconds)
{
    const auto isCompleted = [](const PlannedHit& hit) { return hit.IsCompleted; };
    for (float elapsed = 0; !std::ranges::all_of(*plan, isCompleted);) {
        elapsed += co_await Engine::NextFrame();
        for (auto& hit : *plan) {
            // One long frame can bring several hits: with delays of 0.12, 0.24 and 0.36, a first
            // frame of 0.25 seconds performs two and leaves the third.
            if (hit.IsCompleted || hit.Delay > elapsed)
                continue;
            hit.IsCompleted = true;
            // An impact that is no longer Began is passed over, yet its hit counts as completed;
            // otherwise the loop would never end.
            if (hit.Impact->GetState() == Impact::ExecutionState::Began)
                hit.Impact->Perform();
            if (hit.Cell)
                OnHit(*hit.Cell);
        }
        if (_plan != plan)
            co_return; // cancelled meanwhile
    }
    co_await Engine::Seconds(additionalLockSeconds);
    if (_plan != plan)
        co_return;
    for (auto& hit : *plan)
        hit.Lock.Release();
    Complete();
}

void ImpactWave::Complete()
{
    // Reset before the callback, so that a plan scheduled from within OnCompleted is not wiped
    // out.
    _plan = nullptr;
    _state = State::Completed;
    OnCompleted();
}

}
