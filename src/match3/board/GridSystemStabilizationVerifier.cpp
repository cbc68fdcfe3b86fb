/*
 * Looks over the whole board each time the field reports itself stable and logs a warning if a
 * cell still has a scheduled impact. Enabling registers the check, Verify reads the cells, and
 * nothing on the board is changed.
 */
#include "match3/board/GridSystemStabilizationVerifier.h"

#include "core/app/di/DependencyContainer.h"
#include "engine/Log.h"
#include "engine/TypeBuilder.h"
#include "match3/board/GridSystem.h"
#include "match3/board/cell/CellComponent.h"
#include "match3/board/stabilization/FieldStabilizationSystem.h"

#include <algorithm>

namespace Morvane::Match3 {

REGISTER_TYPE(GridSystemStabilizationVerifier);

void GridSystemStabilizationVerifier::Describe(Engine::TypeBuilder<GridSystemStabilizationVerifier>& type)
{
    type.Field("_stabilizationOrder", &GridSystemStabilizationVerifier::_stabilizationOrder);
}

void GridSystemStabilizationVerifier::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_gridSystem, _fieldStabilizationSystem);
}

void GridSystemStabilizationVerifier::OnEnabled()
{
    // Bound to the enabled state and registered anew on each enabling; the order places Verify
    // among the other stabilization handlers.
    _fieldStabilizationSystem->AddStabilizationHandler(
        { WhileEnabled(this), &GridSystemStabilizationVerifier::Verify }, _stabilizationOrder);
}

void GridSystemStabilizationVerifier::Verify()
{
    const auto hasImpacts = [](const auto& cell) { return !cell->Impacts.GetScheduled().empty(); };
    // Stops at the first such cell, so one warning stands for however many there are.
    if (std::ranges::any_of(_gridSystem->GetCells(), hasImpacts))
        Engine::Log::Warning("Strange behaviour, on field stabilized there are several scheduled impacts! Put "
                             "breakpoint here!",
            this);
}

}
