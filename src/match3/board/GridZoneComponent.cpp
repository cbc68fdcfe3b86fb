/*
 * Exchanges a zone's two rectangles and four border flags with the level's state; renaming a key
 * cuts its value off from data written under the old name.
 */
#include "match3/board/GridZoneComponent.h"

#include "core/state/State.h"
#include "engine/TypeBuilder.h"

namespace Morvane::Match3 {

REGISTER_TYPE(GridZoneComponent);

void GridZoneComponent::Sync(Core::State& state)
{
    state.Sync("Rect", _rect);
    state.Sync("ActiveRect", _activeRect);
    state.Sync("IsLeftBorderWide", _isLeftBorderWide);
    state.Sync("IsRightBorderWide", _isRightBorderWide);
    state.Sync("IsTopBorderWide", _isTopBorderWide);
    state.Sync("IsBottomBorderWide", _isBottomBorderWide);
}

}
