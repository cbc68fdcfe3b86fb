#pragma once

#include "core/app/di/IInjectable.h"
#include "core/app/scenes/SceneReference.h"
#include "core/state/items/ProductPack.h"
#include "core/state/items/TransformLookupId.h"
#include "engine/fsm/FsmStep.h"
#include "game/progression/quests/Quest.h"

namespace Morvane::Core {
class InputLockSystem;
class Instantiator;
class PopupSystem;
class ProductPackInstanceContainer;
class TransformLookupSystem;
}

namespace Morvane::Game {

class QuestManager;
class QuestPopup;
class QuestRewardsItem;
class SoftNotificationsManager;
class SoftNotificationTrigger;

/// Shows on the quest screen what has changed: which quests are done, the gift that they have earned, which quests are
/// new. It lasts until the player has closed the screen. What he has not seen to the end comes again next time.
class ActivityActionPresentQuestsProgress final : public Engine::FsmStep, public Core::IInjectable {
public:
    static void Describe(Engine::TypeBuilder<ActivityActionPresentQuestsProgress>& type);

private:
    using Quests = std::vector<Engine::Ref<Quest>>;
    using Packs = std::vector<Engine::AssetRef<Core::ProductPack>>;

    void InjectDependencies(Core::DependencyContainer& container) override;
    void OnEnter() override { FinishAfter(Present()); }

    Engine::Routine Present();
    Engine::Routine PresentCompleted(Quests completed);
    Engine::Routine PresentAvailable(Quests available);
    Engine::Routine OpenQuestPopup();

    Engine::Routine PresentReward(Packs packs, Quests completed);
    /// The gift leaves the bar, which closes, and opens where the rewards will come out.
    Engine::Routine SendGift(Engine::Ref<QuestRewardsItem> gift);
    Engine::Routine ShowRewards(Packs packs, Quests completed, Engine::Ref<QuestRewardsItem> gift);
    void Give(const Packs& packs);
    void PutTo(QuestRewardsItem& gift, const Engine::AssetRef<Core::TransformLookupId>& place) const;

    Core::SceneReferenceRef _questPopupScene;
    Core::SceneReferenceRef _rewardsPopupScene;
    Engine::AssetRef<Core::TransformLookupId> _rewardFlyToId;
    Engine::AssetRef<Core::TransformLookupId> _rewardDestinationId;
    Engine::AssetRef<SoftNotificationTrigger> _softNotificationTrigger; ///< after a gift; may be none

    Engine::Ref<Core::PopupSystem> _popupSystem;
    Engine::Ref<QuestManager> _questManager;
    Engine::Ref<Core::ProductPackInstanceContainer> _productPacks;
    Engine::Ref<Core::TransformLookupSystem> _transformLookupSystem;
    Engine::Ref<Core::Instantiator> _instantiator;
    Engine::Ref<Core::InputLockSystem> _inputLockSystem;
    Engine::Ref<SoftNotificationsManager> _softNotifications;

    Engine::Ref<QuestPopup> _questPopup;
};

}
