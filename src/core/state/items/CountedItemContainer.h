#pragma once

#include "core/state/items/CountedItem.h"
#include "core/util/ScriptableObjectContainer.h"

namespace Morvane::Core {

/// Lists every counted item of the game.
class CountedItemContainer final : public ScriptableObjectContainer<CountedItem> { };

}
