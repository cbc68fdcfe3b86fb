/*
 * Gives each kind of item object its own container over one shared template. They are separate
 * classes, not aliases, so that each can be registered and resolved by its own type.
 */
#pragma once

#include "core/app/instances/ScriptableInstanceContainer.h"
#include "core/state/items/CountedItemInstance.h"
#include "core/state/items/PriceInstance.h"
#include "core/state/items/ProductPackInstance.h"
#include "core/state/items/RewardInstance.h"

namespace Morvane::Core {

// One for the whole game each: they stand in the global scene.
class CountedItemInstanceContainer final : public ScriptableInstanceContainer<CountedItemInstance> { };
class PriceInstanceContainer final : public ScriptableInstanceContainer<PriceInstance> { };
class ProductPackInstanceContainer final : public ScriptableInstanceContainer<ProductPackInstance> { };
class RewardInstanceContainer final : public ScriptableInstanceContainer<RewardInstance> { };

}
