/*
 * Describes the settings of a timed need and creates the two objects that work with them. The
 * controller is made for one particular pet, while the state is made from the need alone. Both are
 * given the need itself through Share, and both come from the instantiator.
 */
#include "game/needs/PetModifierTimedNeedBase.h"

#include "core/app/di/Instantiator.h"
#include "engine/TypeBuilder.h"
#include "game/needs/PetModifierTimedNeedInstance.h"
#include "game/needs/PetModifierTimedNeedState.h"

namespace Morvane::Game {

// Only the variable's type is registered here. The need is described below but not registered, as
// it serves as the base of the separate kinds.
REGISTER_TYPE(DataVariablePetModifierTimedNeed);

// The texts form a list inside the need, so their type has a description of its own.
void PetModifierTimedNeedBase::NotificationText::Describe(Engine::TypeBuilder<NotificationText>& type)
{
    type.Field("message", &NotificationText::Message)
        .Field("title", &NotificationText::Title)
        .Field("icon", &NotificationText::Icon);
}

// The strings are keys apart from the member names, so a member can be renamed while its key
// stays.
void PetModifierTimedNeedBase::Describe(Engine::TypeBuilder<PetModifierTimedNeedBase>& type)
{
    type.Field("_ratioMaxDuration", &PetModifierTimedNeedBase::_ratioMaxDuration)
        .Field("_bubbleTemplate", &PetModifierTimedNeedBase::_bubbleTemplate)
        .Field("_bubbleContainerId", &PetModifierTimedNeedBase::_bubbleContainerId)
        .Field("_lowBorderRatio", &PetModifierTimedNeedBase::_lowBorderRatio)
        .Field("_priority", &PetModifierTimedNeedBase::_priority)
        .Field("_activityFSMTemplate", &PetModifierTimedNeedBase::_activityFSMTemplate)
        .Field("_activityStartEvent", &PetModifierTimedNeedBase::_activityStartEvent)
        .Field("_startActivityEventAsset", &PetModifierTimedNeedBase::_startActivityEventAsset)
        .Field("_completeActivityEventAsset", &PetModifierTimedNeedBase::_completeActivityEventAsset)
        .Field("_currentTimedNeedAsset", &PetModifierTimedNeedBase::_currentTimedNeedAsset)
        .Field("_rewardedMode", &PetModifierTimedNeedBase::_rewardedMode)
        .Field("_activityMode", &PetModifierTimedNeedBase::_activityMode)
        .Field("_reward", &PetModifierTimedNeedBase::_reward)
        .Field("_uiNotificationMode", &PetModifierTimedNeedBase::_uiNotificationMode)
        .Field("_uiNotificationRatio", &PetModifierTimedNeedBase::_uiNotificationRatio)
        .Field("_localNotificationStaticData", &PetModifierTimedNeedBase::_localNotificationStaticData);
}

// Called with the pet that the need acts on; the caller gets shared ownership of the new
// controller.
std::shared_ptr<PetModifierController> PetModifierTimedNeedBase::CreateController(
    Core::Instantiator& instantiator, PetController& pet)
{
    return instantiator.InstantiateObject<PetModifierTimedNeedInstance>(Share(*this), pet);
}

// Takes no pet, so the state can be created without one at hand.
std::shared_ptr<PetModifierState> PetModifierTimedNeedBase::CreateModifierState(Core::Instantiator& instantiator)
{
    return instantiator.InstantiateObject<PetModifierTimedNeedState>(Share(*this));
}

}
