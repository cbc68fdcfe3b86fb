/*
 * Takes one move through its stages: the controls are restricted, the derived class prepares the
 * chips, its impacts are scheduled and performed, and the routine waits until the cells they hit
 * are stable.
 */
#include "match3/specials/Combination.h"

#include "core/app/controls/GameControlsSystem.h"
#include "core/app/di/DependencyContainer.h"
#include "match3/board/Match3Ids.h"
#include "match3/board/cell/CellComponent.h"
#include "match3/board/chip/ChipComponent.h"
#include "match3/board/impact/Impact.h"

#include <algorithm>

namespace Morvane::Match3 {

Combination::Combination(ChipComponent& source, Engine::Ref<ChipComponent> target)
    : _source(source)
    , _target(target)
{
}

void Combination::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_gameControlsSystem);
    _controlsMode = container.Resolve<Core::GameControlsMode>(Match3Ids::MoveRestrictionMode);
}

Engine::Routine Combination::Accept(Engine::Ref<CellComponent> from, Engine::Ref<CellComponent> to)
{
    auto restriction = _gameControlsSystem->EnableMode(_controlsMode);
    _cellFrom = from;
    _cellTo = to;
    co_await Prepare();
    OnPrepared.Raise(*this);

    // Called after Prepare, so the impacts are planned for the board as the chips' arrival has
    // left it.
    const auto impacts = ScheduleImpact();
    OnBeforeImpact();
    for (const auto& impact : impacts)
        impact->PerformUnlessCancelled();
    OnCompleting.Raise(*this);
    // Released before the wait, so this restriction does not last while the cells settle.
    restriction.Release();

    co_await WaitForCompletion(impacts);
    OnAfterImpact();
}

Engine::Routine Combination::WaitForCompletion(Impacts impacts)
{
    // Without impacts the condition holds from the start.
    co_await Engine::Until(
        [&] { return std::ranges::all_of(impacts, [](const auto& impact) { return impact->GetCell().IsStable(); }); });
}

}
