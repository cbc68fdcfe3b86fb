#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInitable.h"
#include "core/app/di/IInjectable.h"
#include "engine/Ref.h"

#include <string>

namespace Morvane::Core {
class Popup;
}

namespace Morvane::Engine {
template <class T>
class TypeBuilder;
}

namespace Morvane::Game {

class AdsManager;
class RewardsContainingRewardedVideoButton;

/// Offers a gift for a video beside the list of quests, when there is one to be watched.
class QuestRewardVideoItem final : public Core::BaseBehaviour, public Core::IInjectable, public Core::IInitable {
public:
    static void Describe(Engine::TypeBuilder<QuestRewardVideoItem>& type);

    void ShowRewardVideo();

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void Init() override;

    void OnPopupShown(Core::Popup&);
    void OnPopupHiding(Core::Popup&);
    void GetRewardFromVideoAd(bool isViewed);

    Engine::Ref<RewardsContainingRewardedVideoButton> _button; ///< with what the video brings
    std::string _rewardedPlacementName = "FreeGems";

    Engine::Ref<Core::Popup> _popup;
    Engine::Ref<AdsManager> _adsManager;
};

}
