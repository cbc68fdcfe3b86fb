#pragma once

#include "core/presentation/popups/Popup.h"

#include <string>

namespace Morvane::Core {
class LoadingSequenceMeta;
class PriceInstance;
}

namespace Morvane::Match3 {
class BaseLoadingSequenceM3;
class EquippedChipBoosters;
class GridAnimator;
class IGoalsSystem;
class LevelCompletionSystem;
class LevelFailureSystem;
}

namespace Morvane::Game {

class AdsManager;

/// After a lost level: once more, or home.
class MissionDebriefingPopup final : public Core::Popup {
public:
    static void Describe(Engine::TypeBuilder<MissionDebriefingPopup>& type);

    /// Perhaps after an advert. Who can't pay for another try is offered what he lacks.
    void Replay();
    void GoHome();

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void OnWake() override;

    /// After the offer for those who can't pay.
    void ReplayIfPaid();
    /// None when another try is free.
    std::shared_ptr<Core::PriceInstance> GetPayment() const;
    void LoadLevel();

    std::string _interstitialPlacementName;
    Engine::Ref<Engine::SceneObject> _missingText;
    Engine::Ref<Engine::SceneObject> _collectedText; ///< where the player collects all he can

    Engine::Ref<Match3::LevelCompletionSystem> _levelCompletionSystem;
    Engine::Ref<Match3::LevelFailureSystem> _levelFailureSystem;
    Engine::Ref<Match3::BaseLoadingSequenceM3> _loadingSequenceM3;
    Engine::Ref<Core::LoadingSequenceMeta> _loadingSequenceMeta;
    Engine::AssetRef<Match3::EquippedChipBoosters> _equippedChipBoosters;
    Engine::Ref<Match3::GridAnimator> _gridAnimator;
    Engine::Ref<Match3::IGoalsSystem> _goalsSystem;
    Engine::Ref<AdsManager> _adsManager;
    bool _isLeaving = false;
};

}
