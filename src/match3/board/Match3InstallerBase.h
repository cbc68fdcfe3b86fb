/*
 * Declares the base installer of a board scene, with the assets it is configured with and the step
 * that binds them. InstallBindings is public and virtual, so a derived installer can extend it.
 */
#pragma once

#include "core/app/controls/GameControlsMode.h"
#include "core/app/di/BaseSceneInstaller.h"
#include "core/app/di/DependencyContainer.h"
#include "match3/board/chip/ChipTagContainer.h"
#include "match3/board/impact/ImpactTypeRef.h"

#include <vector>

namespace Morvane::Match3 {

class LevelBuilderOriginsFactory;

/// Binds what the board's scene consists of. Scene components are looked up when somebody first asks for them.
class Match3InstallerBase : public Core::BaseSceneInstaller {
public:
    static void Describe(Engine::TypeBuilder<Match3InstallerBase>& type);

    void InstallBindings(Core::Context& context) override;

private:
    // Const, as it only hands the configured references on to the container.
    void BindAssets(Core::DependencyContainer& container) const;

    // This and the next two have the same type and are bound under different ids.
    ImpactTypeRef _replace;
    ImpactTypeRef _bonusReplace;
    ImpactTypeRef _activation;
    std::vector<ChipTagSet::Tag> _colorChipTags;
    Core::GameControlsModeRef _moveRestrictionMode;
    Core::GameControlRef _chipPingActivityControl;
    Engine::AssetRef<LevelBuilderOriginsFactory> _originsFactory;
    Engine::AssetRef<ChipTagContainer> _chipTagContainer;
};

}
