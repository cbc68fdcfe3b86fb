#pragma once

#include "core/app/BaseScriptableObject.h"

#include <vector>

namespace Morvane::Match3 {

class Level;

/// Levels in the order in which they are played.
class LevelPack final : public Core::BaseScriptableObject {
public:
    static void Describe(Engine::TypeBuilder<LevelPack>& type);

    const std::vector<Engine::AssetRef<Level>>& GetLevels() const { return _levels; }

private:
    std::vector<Engine::AssetRef<Level>> _levels;
};

}
