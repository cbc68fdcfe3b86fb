#pragma once

#include "engine/Asset.h"

#include <string>

namespace Morvane::Match3 {

class Level;
class LevelPack;

/// The level that is loaded.
struct CurrentLevelInfo final : Engine::Object {
    std::string Id; ///< pack and index: "Garden_4"
    int Index = 0; ///< in its pack, from 0; players count from 1
    Engine::AssetRef<Match3::Level> Level;
    Engine::AssetRef<LevelPack> Pack; ///< none for a level that no pack has
};

}
