/*
 * Sends waves of gravity arrows over the board, cell by cell in the order that `GravityOrder`
 * works out. A finished Show of the grid starts the routine if a cell's gravity isn't down; the
 * routine then alternates between a wave and a wait for a long enough rest.
 */
#include "match3/presentation/GravityAnimator.h"

#include "core/app/di/DependencyContainer.h"
#include "engine/Clock.h"
#include "engine/TypeBuilder.h"
#include "match3/board/GridSystem.h"
#include "match3/board/cell/CellComponent.h"
#include "match3/board/moving/GravitySystem.h"
#include "match3/board/stabilization/FieldStabilizationSystem.h"
#include "match3/presentation/CellPresenter.h"
#include "match3/presentation/GravityOrder.h"
#include "match3/presentation/GridAnimator.h"

#include <algorithm>

namespace Morvane::Match3 {

REGISTER_TYPE(GravityAnimator);

void GravityAnimator::Describe(Engine::TypeBuilder<GravityAnimator>& type)
{
    type.Field("_gravityAnimationDelta", &GravityAnimator::_gravityAnimationDelta)
        .Field("_gravityAnimationDelay", &GravityAnimator::_gravityAnimationDelay);
}

void GravityAnimator::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_gridSystem, _gridAnimator, _gravitySystem, _fieldStabilizationSystem);
}

void GravityAnimator::Init() { _gridAnimator->AnimationFinished.Add(this, &GravityAnimator::OnGridAnimated); }

void GravityAnimator::OnGridAnimated(Core::SimpleAnimationType type)
{
    // The end of any grid animation stops the old routine, so a Hide silences the arrows and a
    // second Show doesn't run two waves at once.
    StopAllRoutines();
    if (type == Core::SimpleAnimationType::Show && IsNeeded())
        Start(Remind());
}

bool GravityAnimator::IsNeeded() const
{
    return std::ranges::any_of(
        _gridSystem->GetCells(), [](const auto& cell) { return cell->GetGravity() != Direction::Down; });
}

Engine::Routine GravityAnimator::Remind()
{
    co_await Engine::Until([this] { return _gravitySystem->IsActiveAndEnabled(); });
    // Worked out once for each run of the routine, and only after the gravity system is active, as
    // its paths are needed. The steps stay the same until the next Show.
    const GravityOrder order(*_gridSystem, _gravitySystem->GetPaths());
    while (true) {
        for (int step = 0; step < order.GetStepCount(); ++step) {
            for (const auto& cell : order.GetStep(step))
                if (cell)
                    cell->GetObject().Get<CellPresenter>()->ShowGravity();
            co_await Engine::Seconds(_gravityAnimationDelta);
        }
        // The rest counts from the end of the wave, and each moment of unrest sets it back. With a
        // delay of 10, a move 7 seconds into the rest puts the next wave at 17 seconds or later.
        double restingSince = Engine::Clock::GetTime();
        co_await Engine::Until([&] {
            if (!IsResting())
                restingSince = Engine::Clock::GetTime();
            return Engine::Clock::GetTime() - restingSince >= _gravityAnimationDelay;
        });
    }
}

// A gravity system that is switched off counts as unrest, so no wave starts then even if the field
// is stable.
bool GravityAnimator::IsResting() const
{
    return _gravitySystem->IsActiveAndEnabled() && _fieldStabilizationSystem->IsFieldStable();
}

}
