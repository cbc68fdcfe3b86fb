/*
 * Only registers the factory's type; its behaviour comes from the base template.
 */
#include "core/state/items/RewardSynchronizationFactory.h"

namespace Morvane::Core {

REGISTER_TYPE(RewardSynchronizationFactory);

}
