/*
 * Keeps together what one video offer needs: content set through Describe, and three services that
 * the container supplies before a tap can be handled.
 */
#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInjectable.h"
#include "core/state/items/ProductPack.h"
#include "engine/Ref.h"

#include <string>

namespace Morvane::Core {
class Popup;
class SimpleAnimation;
}

namespace Morvane::Game {

class AdsManager;
class QuestRewardVideoSequence;

/// Offers a gift for a video in the list of quests.
class QuestRewardVideoItem final : public Core::BaseBehaviour, public Core::IInjectable {
public:
    static void Describe(Engine::TypeBuilder<QuestRewardVideoItem>& type);

    void ShowRewardVideo();

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void OnEnabled() override;

    // False means that the video was not viewed: no pack is given and the list becomes usable
    // again.
    void OnVideoComplete(bool isViewed);
    Engine::Routine Leave();

    // Displayed on the item, passed to the video and handed to the sequence, so the player gets
    // what he was shown.
    Engine::AssetRef<Core::ProductPack> _productPack;
    Engine::Ref<Core::SimpleAnimation> _itemAnimation;
    std::string _rewardedPlacementName = "FreeGems";

    Engine::Ref<Core::Popup> _popup;
    Engine::Ref<AdsManager> _adsManager;
    Engine::Ref<QuestRewardVideoSequence> _sequence;
};

}
