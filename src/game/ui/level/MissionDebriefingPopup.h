#pragma once

#include "core/presentation/popups/Popup.h"

namespace Morvane::Core {
class LoadingSequenceMeta;
}

namespace Morvane::Match3 {
class BaseLoadingSequenceM3;
class EquippedChipBoosters;
class LevelCompletionSystem;
class LevelFailureSystem;
}

namespace Morvane::Game {

/// After a lost level: once more, or home.
class MissionDebriefingPopup final : public Core::Popup {
public:
    static void Describe(Engine::TypeBuilder<MissionDebriefingPopup>& type);

    /// Who can't pay for another try is offered what he lacks, and may ask again.
    void Replay();
    void GoHome();

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void OnWake() override;

    Engine::Ref<Match3::LevelCompletionSystem> _levelCompletionSystem;
    Engine::Ref<Match3::LevelFailureSystem> _levelFailureSystem;
    Engine::Ref<Match3::BaseLoadingSequenceM3> _loadingSequenceM3;
    Engine::Ref<Core::LoadingSequenceMeta> _loadingSequenceMeta;
    Engine::AssetRef<Match3::EquippedChipBoosters> _equippedChipBoosters;
    bool _isLeaving = false;
};

}
