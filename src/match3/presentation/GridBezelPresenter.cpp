/*
 * Paints the brush at the grid position of each cell once the level is built. Init enters the
 * presenter as a stage with the level builder, so the dependencies have to be resolved before it;
 * Dispose takes it out again.
 */
#include "match3/presentation/GridBezelPresenter.h"

#include "core/app/di/DependencyContainer.h"
#include "engine/TypeBuilder.h"
#include "match3/board/GridSystem.h"
#include "match3/board/cell/CellComponent.h"
#include "match3/levels/ILevelBuilder.h"
#include "match3/presentation/BezelBrush.h"
#include "match3/presentation/BezelSystem.h"

namespace Morvane::Match3 {

REGISTER_TYPE(GridBezelPresenter);

void GridBezelPresenter::Describe(Engine::TypeBuilder<GridBezelPresenter>& type)
{
    type.Field("_brush", &GridBezelPresenter::_brush);
}

void GridBezelPresenter::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_gridSystem, _bezelSystem, _levelBuilder);
}

void GridBezelPresenter::Init() { _levelBuilder->RegisterBuildStage(*this); }

void GridBezelPresenter::Dispose()
{
    // The reference may be empty by now, and then there is nothing to unregister from.
    if (_levelBuilder)
        _levelBuilder->UnregisterBuildStage(*this);
}

void GridBezelPresenter::OnLevelBuilt()
{
    for (const auto& cell : _gridSystem->GetCells())
        _bezelSystem->Paint(_brush, cell->GetGridPosition());
}

}
