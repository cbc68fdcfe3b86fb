#pragma once

#include "core/state/ObjectSynchronizationFactory.h"
#include "core/state/items/RewardInstance.h"

namespace Morvane::Core {

/// Saves rewards of every kind.
class RewardSynchronizationFactory final : public ObjectSynchronizationFactory<RewardInstance> { };

}
