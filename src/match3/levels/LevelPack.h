#pragma once

#include "core/app/BaseScriptableObject.h"
#include "match3/levels/LevelReference.h"

#include <optional>
#include <vector>

namespace Morvane::Match3 {

/// Levels in the order in which they are played. The last one is never offered at home.
class LevelPack final : public Core::BaseScriptableObject {
public:
    static void Describe(Engine::TypeBuilder<LevelPack>& type);

    const std::vector<LevelReference>& GetLevels() const { return _levels; }
    /// Its first place, from 0.
    std::optional<int> FindLevelIndex(const LevelReference& level) const;

private:
    std::vector<LevelReference> _levels;
};

}
