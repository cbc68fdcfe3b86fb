#pragma once

#include "game/ui/quests/BaseQuestRewardsPopup.h"

namespace Morvane::Engine {
class ClipPlayer;
}

namespace Morvane::Game {

class AdsManager;
class RewardsContainingRewardedVideoButton;

/// The gift for finished quests. Those of its rewards that help in levels fly to a play button. It may offer more for a
/// video.
class QuestRewardsPopup final : public BaseQuestRewardsPopup {
public:
    static void Describe(Engine::TypeBuilder<QuestRewardsPopup>& type);

    void ShowRewardVideo();

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void OnShown() override;

    void OfferVideo();
    void GetRewardFromVideoAd(bool isViewed);

    void OnConsuming() override;
    Engine::Routine ShowTargets(Items items) override;
    Engine::Ref<Engine::Transform> FindTarget(const Items::value_type& item) const override;
    bool HasOwnTarget(const Items::value_type& item) const;

    Items _countedItemsWhithOwnFlightTarget; ///< all others fly to the play button, where they will be used
    Engine::Ref<Engine::ClipPlayer> _giftboxParticles;
    Engine::Ref<Core::SimpleAnimation> _fakePlayButton;
    Engine::Ref<Core::SimpleAnimation> _tapToContinue;
    Engine::Ref<RewardsContainingRewardedVideoButton> _rewardsContainingRewardedVideoButton;
    std::string _rewardedPlacementName;

    Engine::Ref<AdsManager> _adsManager;
};

}
