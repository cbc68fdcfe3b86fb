#pragma once

#include "core/app/assets/AssetReference.h"
#include "core/app/controls/GameControlsMode.h"
#include "core/presentation/EventId.h"
#include "core/state/items/CountedItemRewards.h"
#include "core/state/items/TransformLookupId.h"
#include "core/state/variables/DataVariableAssets.h"
#include "engine/content/Template.h"
#include "game/pet/PetModifier.h"
#include "game/services/notifications/LocalNotificationData.h"

#include <string>
#include <vector>

namespace Morvane::Game {

class DataVariablePetModifierTimedNeed;

/// A need that grows with real time, also while the game is closed: from a while on the player is called to care for
/// the pet, and is paid for it. Every need is a kind of its own; they differ in what is seen on the pet.
class PetModifierTimedNeedBase : public PetModifier {
public:
    /// What is sent to the player when the need is full.
    struct NotificationText {
        static void Describe(Engine::TypeBuilder<NotificationText>& type);

        std::string Message;
        std::string Title;
        std::string Icon;
    };

    static void Describe(Engine::TypeBuilder<PetModifierTimedNeedBase>& type);

    std::shared_ptr<PetModifierController> CreateController(
        Core::Instantiator& instantiator, PetController& pet) override;
    std::shared_ptr<PetModifierState> CreateModifierState(Core::Instantiator& instantiator) override;

    Engine::TimeSpan GetRatioMaxDuration() const { return _ratioMaxDuration; }
    const Core::AssetReference<Engine::Template>& GetBubbleTemplate() const { return _bubbleTemplate; }
    const Engine::AssetRef<Core::TransformLookupId>& GetBubbleContainerId() const { return _bubbleContainerId; }
    float GetLowBorderRatio() const { return _lowBorderRatio; }
    int GetPriority() const { return _priority; }
    const Core::AssetReference<Engine::Template>& GetActivityFSMTemplate() const { return _activityFSMTemplate; }
    const Engine::AssetRef<Core::EventId>& GetActivityStartEvent() const { return _activityStartEvent; }
    const Engine::AssetRef<Core::DataVariableAssetEvent>& GetStartActivityEvent() const
    {
        return _startActivityEventAsset;
    }
    const Engine::AssetRef<Core::DataVariableAssetEvent>& GetCompleteActivityEvent() const
    {
        return _completeActivityEventAsset;
    }
    const Engine::AssetRef<DataVariablePetModifierTimedNeed>& GetCurrentTimedNeed() const
    {
        return _currentTimedNeedAsset;
    }
    const Core::GameControlsModeRef& GetRewardedMode() const { return _rewardedMode; }
    const Core::GameControlsModeRef& GetActivityMode() const { return _activityMode; }
    const Engine::AssetRef<Core::CountedItemFixedReward>& GetReward() const { return _reward; }
    const Core::GameControlsModeRef& GetUiNotificationMode() const { return _uiNotificationMode; }
    float GetUiNotificationRatio() const { return _uiNotificationRatio; }
    const std::vector<NotificationText>& GetNotificationTexts() const { return _localNotificationStaticData; }

private:
    Engine::TimeSpan _ratioMaxDuration; ///< from "just cared for" to a full need
    Core::AssetReference<Engine::Template> _bubbleTemplate;
    Engine::AssetRef<Core::TransformLookupId> _bubbleContainerId;
    float _lowBorderRatio = 0.2f; ///< from here on the player is paid
    int _priority = 10; ///< of its bubble; the lowest comes first
    Core::AssetReference<Engine::Template> _activityFSMTemplate;
    Engine::AssetRef<Core::EventId> _activityStartEvent;
    Engine::AssetRef<Core::DataVariableAssetEvent> _startActivityEventAsset;
    Engine::AssetRef<Core::DataVariableAssetEvent> _completeActivityEventAsset;
    Engine::AssetRef<DataVariablePetModifierTimedNeed> _currentTimedNeedAsset;
    Core::GameControlsModeRef _rewardedMode;
    Core::GameControlsModeRef _activityMode;
    Engine::AssetRef<Core::CountedItemFixedReward> _reward; ///< for a full need
    Core::GameControlsModeRef _uiNotificationMode;
    float _uiNotificationRatio = 1; ///< from here on there is a bubble
    std::vector<NotificationText> _localNotificationStaticData;
};

/// Holds the need that the player has chosen.
class DataVariablePetModifierTimedNeed final
    : public Core::DataVariableAssetGeneric<Engine::AssetRef<PetModifierTimedNeedBase>> { };

}
