/*
 * Connects a derived input to each cell that has a presenter whenever it is enabled, then reports
 * the switch. The grid must have been injected before.
 */
#include "match3/board/input/BaseInputComponent.h"

#include "core/app/di/DependencyContainer.h"
#include "match3/board/GridSystem.h"
#include "match3/board/cell/CellComponent.h"
#include "match3/board/cell/ICellPresenter.h"

namespace Morvane::Match3 {

void BaseInputComponent::InjectDependencies(Core::DependencyContainer& container) { container.Resolve(_grid); }

void BaseInputComponent::OnEnabled()
{
    for (const auto& cell : _grid->GetCells())
        if (const auto presenter = cell->GetPresenter())
            Listen(*presenter);
    OnSwitched(true);
}

}
