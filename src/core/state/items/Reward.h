#pragma once

#include "core/app/instances/IInstanceFactory.h"
#include "engine/Asset.h"

namespace Morvane::Core {

class RewardInstance;

/// Something that the player is given. What it does is its instance's business.
class Reward : public Engine::Asset, public IInstanceFactory<RewardInstance> { };

}
