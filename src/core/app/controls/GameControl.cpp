/*
 * Describes the tree of controls and searches it.
 */
#include "core/app/controls/GameControl.h"

#include "engine/TypeBuilder.h"
#include "engine/content/FieldValue.h"

#include <algorithm>

namespace Morvane::Core {

REGISTER_TYPE(GameControl);

void GameControl::Describe(Engine::TypeBuilder<GameControl>& type) { type.Field("_children", &GameControl::_children); }

// Compares by address, depth first. The children must form no cycle, or a search without a match
// would not end.
bool GameControl::Contains(const GameControl& control) const
{
    return std::ranges::any_of(
        _children, [&](const auto& child) { return child == &control || child->Contains(control); });
}

}
