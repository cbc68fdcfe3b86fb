#pragma once

#include "core/presentation/popups/Popup.h"

namespace Morvane::Core {
class GameControlsSystem;
}

namespace Morvane::Match3 {
class BriefingPopupGameModeFactory;
class EquippedChipBoosters;
class ICurrentLevelInfoProvider;
}

namespace Morvane::Game {

/// Shows what the next level asks for; boosters for it are chosen anew. Each of its goals may allow game controls of
/// its own meanwhile.
class MissionBriefingPopup final : public Core::Popup {
public:
    static void Describe(Engine::TypeBuilder<MissionBriefingPopup>& type);

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void Init() override;
    void Dispose() override;

    Engine::AssetRef<Match3::BriefingPopupGameModeFactory> _briefingPopupGameModeFactory;

    Engine::Ref<Core::GameControlsSystem> _gameControlsSystem;
    Engine::Ref<Match3::ICurrentLevelInfoProvider> _levelInfoProvider;
    Engine::AssetRef<Match3::EquippedChipBoosters> _equippedChipBoosters;
    std::vector<Core::Token> _modes;
};

}
