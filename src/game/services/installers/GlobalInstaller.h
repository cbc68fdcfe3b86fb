/*
 * Declares an installer that adds three assets for levels and chapters to what its base class
 * binds, next to a long list of scene components.
 */
#pragma once

#include "core/app/start/GlobalInstallerBase.h"
#include "game/progression/chapters/ProgressionChapterData.h"
#include "match3/levels/LevelPriceSettings.h"
#include "match3/specials/boosters/EquippedChipBoosters.h"

namespace Morvane::Game {

/// Binds what the home and the levels share.
class GlobalInstaller final : public Core::GlobalInstallerBase {
public:
    static void Describe(Engine::TypeBuilder<GlobalInstaller>& type);
    void InstallBindings(Core::Context& context) override;

private:
    Engine::AssetRef<Match3::LevelPriceSettings> _levelPriceSettings;
    // Bound twice, by its class and as Match3::IEquippedBoosters.
    Engine::AssetRef<Match3::EquippedChipBoosters> _equippedChipBoosters;
    Engine::AssetRef<ProgressionChapterDataContainer> _chapters;
};

}
