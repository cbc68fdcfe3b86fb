#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInjectable.h"
#include "core/app/scenes/SceneReference.h"
#include "core/state/items/ProductPack.h"
#include "game/services/notifications/SoftNotificationTrigger.h"

namespace Morvane::Core {
class PopupSystem;
class ProductPackInstanceContainer;
}

namespace Morvane::Game {

class SoftNotificationsManager;

/// Gives what the player has earned by a video from the list of quests, and lets him unpack it.
class QuestRewardVideoSequence final : public Core::BaseBehaviour, public Core::IInjectable {
public:
    static void Describe(Engine::TypeBuilder<QuestRewardVideoSequence>& type);

    /// It goes on when the list of quests has gone.
    void DisplayQuestRewardItemSequence(Engine::AssetRef<Core::ProductPack> pack) { Start(Display(std::move(pack))); }

private:
    void InjectDependencies(Core::DependencyContainer& container) override;

    Engine::Routine Display(Engine::AssetRef<Core::ProductPack> pack);

    Core::SceneReferenceRef _questAdvertisementRewardsPopup;
    Core::SceneReferenceRef _questPopup;
    Engine::AssetRef<SoftNotificationTrigger> _softNotificationTrigger;

    Engine::Ref<Core::PopupSystem> _popupSystem;
    Engine::Ref<Core::ProductPackInstanceContainer> _productPacks;
    Engine::Ref<SoftNotificationsManager> _softNotifications;
};

}
