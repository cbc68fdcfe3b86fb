/*
 * Declares the level scene's installer, which extends Match3InstallerBase with an animator, a
 * transform and a settings asset.
 */
#pragma once

#include "match3/board/Match3InstallerBase.h"

namespace Morvane::Engine {
class Animator;
class RectTransform;
}

namespace Morvane::Match3 {
class ChipTagViewSettings;
}

namespace Morvane::Game {

/// Composes the scene in which a level is played.
class Match3Installer final : public Match3::Match3InstallerBase {
public:
    static void Describe(Engine::TypeBuilder<Match3Installer>& type);
    void InstallBindings(Core::Context& context) override;

private:
    Engine::Ref<Engine::Animator> _levelAnimator; ///< shakes the picture
    // Bound under an id from Match3Ids, as the animator is, because the type alone doesn't say
    // which.
    Engine::Ref<Engine::RectTransform> _tutorialUISpawnLocation;
    Engine::AssetRef<Match3::ChipTagViewSettings> _chipTagViewSettings;
};

}
