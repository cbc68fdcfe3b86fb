#pragma once

#include "core/state/items/ProductPack.h"
#include "engine/Event.h"
#include "match3/levels/LevelReference.h"

namespace Morvane::Game {

/// A gift for the player who has come as far as to this level.
struct LevelPackRewardInfo final : Engine::Object {
    Match3::LevelReference Level;
    int LevelNumber = 0; ///< from 1, as the player counts
    Engine::AssetRef<Core::ProductPack> ProductPack;
    bool IsTaken = false;
    Engine::Event<LevelPackRewardInfo&> Taken;
};

}
