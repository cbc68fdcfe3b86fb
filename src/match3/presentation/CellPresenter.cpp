#include "match3/presentation/CellPresenter.h"

#include "engine/SceneObject.h"
#include "engine/TypeBuilder.h"
#include "match3/board/cell/CellComponent.h"

namespace Morvane::Match3 {

REGISTER_TYPE(CellPresenter);

void CellPresenter::Describe(Engine::TypeBuilder<CellPresenter>& type)
{
    type.Field("_cell", &CellPresenter::_cell)
        .Field("_evenTile", &CellPresenter::_evenTile)
        .Field("_oddTile", &CellPresenter::_oddTile);
}

void CellPresenter::OnStart()
{
    const auto position = _cell->GetGridPosition();
    const bool isEven = (position.X + position.Y) % 2 == 0;
    _evenTile->SetActive(isEven);
    _oddTile->SetActive(!isEven);
}

}
