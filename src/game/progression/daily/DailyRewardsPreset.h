#pragma once

#include "core/app/BaseScriptableObject.h"

#include <vector>

namespace Morvane::Core {
class ProductPack;
}

namespace Morvane::Game {

/// What the player gets on each day of a week.
class DailyRewardsPreset final : public Core::BaseScriptableObject {
public:
    static void Describe(Engine::TypeBuilder<DailyRewardsPreset>& type);

    const std::vector<Engine::AssetRef<Core::ProductPack>>& GetDailyRewards() const { return _dailyRewards; }

private:
    std::vector<Engine::AssetRef<Core::ProductPack>> _dailyRewards;
};

}
