/*
 * Finds the cell around the object, remembers it and hands its gravity to the derived view.
 */
#include "match3/board/views/BaseGravityViewSelector.h"

#include "engine/SceneObject.h"
#include "engine/TypeBuilder.h"
#include "match3/board/cell/CellComponent.h"

namespace Morvane::Match3 {

void BaseGravityViewSelector::Describe(Engine::TypeBuilder<BaseGravityViewSelector>& type)
{
    type.Operation("OnGravityChanged", &BaseGravityViewSelector::OnGravityChanged);
}

Engine::Ref<CellComponent> BaseGravityViewSelector::GetCell()
{
    // Only a found cell is remembered; outside of one, each call searches the parents again.
    if (!_cell)
        _cell = GetObject().GetInParents<CellComponent>();
    return _cell;
}

void BaseGravityViewSelector::OnGravityChanged()
{
    const auto cell = GetCell();
    UpdateView(cell ? cell->GetGravity() : CellComponent::DefaultGravity);
}

void BaseGravityViewSelector::OnParentChanged()
{
    // Dropped even while inactive, so that the next lookup cannot return the former cell.
    _cell = nullptr;
    if (IsActiveAndEnabled())
        OnGravityChanged();
}

}
