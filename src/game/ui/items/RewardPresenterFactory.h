#pragma once

#include "core/presentation/presenters/ViewFactory.h"
#include "core/state/items/RewardInstance.h"

namespace Morvane::Game {

/// Chooses how each kind of reward is shown.
class RewardPresenterFactory final : public Core::ViewFactory<Core::RewardInstance> { };

}
