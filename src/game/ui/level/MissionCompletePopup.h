#pragma once

#include "core/presentation/popups/Popup.h"
#include "core/util/KeyValueList.h"
#include "match3/levels/LevelReference.h"
#include "match3/levels/completion/reward/LevelRewardSequence.h"

#include <string>
#include <vector>

namespace Morvane::Engine {
class TextLabel;
}

namespace Morvane::Core {
class AudioSourceProviderController;
class TransformLookupSystem;
}

namespace Morvane::Match3 {
class BaseLoadingSequenceM3;
class GridAnimator;
class ICurrentLevelInfoProvider;
class LevelSystem;
}

namespace Morvane::Game {

class AdsManager;
class RewardFlight;
class RewardsContainingRewardedVideoButton;

/// Celebrates a won level. The player owns its rewards already; here they are shown and fly to the counters. There may
/// be more of them for a video. Then it goes on to the next level or home.
class MissionCompletePopup final : public Core::Popup {
public:
    struct Args : Popup::Args {
        Match3::LevelRewardSequence::Completion Completion;
    };

    /// Where the content shows a reward.
    struct RewardView {
        static void Describe(Engine::TypeBuilder<RewardView>& type);

        Engine::Ref<Engine::SceneObject> View; ///< hidden without a reward
        Engine::Ref<Engine::TextLabel> Count;
        Engine::Ref<RewardFlight> Flight; ///< to the counter of its item
    };

    static void Describe(Engine::TypeBuilder<MissionCompletePopup>& type);

    void LoadNextLevel() { Leave(Exit::NextLevel); }
    void GoHome() { Leave(Exit::Home); }
    void ShowRewardVideo();

private:
    enum class Exit { Home, NextLevel };

    void InjectDependencies(Core::DependencyContainer& container) override;
    void Initialize(const std::shared_ptr<Popup::Args>& popupArgs) override;
    void OnShowing() override;
    void OnShown() override;

    /// Not after each level: some lead the player on by themselves.
    bool IsChoiceOffered() const;
    void OfferVideo();
    void GetRewardFromVideoAd(bool isViewed);

    void Leave(Exit exit);
    Engine::Routine SendRewards();
    Engine::Routine SendReward(RewardView view, Match3::LevelRewardSequence::Reward reward);
    void End() { GoOn(_completion.SequenceEnded); }
    void GoOn(const Engine::Handler<>& home);

    RewardView _main;
    RewardView _bonus;
    /// Counters that are only there for a reward of their item.
    Core::KeyValueList<Engine::AssetRef<Core::CountedItem>, Engine::Ref<Engine::SceneObject>> _counters;
    Engine::Ref<Engine::SceneObject> _nextLevelButton; ///< hidden after the last level
    float _countedSeconds = 0.7f; ///< for a look at the new count
    Engine::Ref<Engine::SceneObject> _tapToContinue;
    /// Neither the tap nor the video is offered after these.
    std::vector<Match3::LevelReference> _nonShowNextButtonList;
    Engine::Ref<RewardsContainingRewardedVideoButton> _rewardsContainingRewardedVideoButton;
    std::string _rewardVideoPlacementName;
    std::string _interstitialPlacementName;

    Engine::Ref<Match3::LevelSystem> _levelSystem;
    Engine::Ref<Match3::BaseLoadingSequenceM3> _loadingSequenceM3;
    Engine::Ref<Match3::ICurrentLevelInfoProvider> _currentLevelInfoProvider;
    Engine::Ref<Match3::GridAnimator> _gridAnimator;
    Engine::Ref<Core::AudioSourceProviderController> _music;
    Engine::Ref<Core::TransformLookupSystem> _transformLookupSystem;
    Engine::Ref<AdsManager> _adsManager;

    Match3::LevelRewardSequence::Completion _completion;
    Exit _exit = Exit::Home;
    bool _extraRewardReceived = false;
    bool _isLeaving = false;
    bool _hasLeft = false;
};

}
