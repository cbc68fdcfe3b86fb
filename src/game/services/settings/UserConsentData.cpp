/*
 * Keeps the player's two consents in the save group named "Settings" and tells listeners when they
 * are given or changed.
 */
#include "game/services/settings/UserConsentData.h"

#include "core/app/di/DependencyContainer.h"
#include "core/state/State.h"
#include "core/state/saves/SaveGroup.h"
#include "engine/TypeBuilder.h"

namespace Morvane::Game {

REGISTER_TYPE(UserConsentData);

void UserConsentData::InjectDependencies(Core::DependencyContainer& container)
{
    _saveGroup = container.Resolve<Core::SaveGroup>("Settings");
}

void UserConsentData::Init() { _saveGroup->RegisterSynchronizable("UserConsentData", *this); }

void UserConsentData::Sync(Core::State& state)
{
    state.Sync("DataCollectionConsent", _dataCollectionConsent);
    state.Sync("PersonalizedAdsConsent", _personalizedAdsConsent);
}

void UserConsentData::GiveDataCollectionConsent()
{
    _dataCollectionConsent = true;
    // Raised at each call, even if the consent was there already.
    DataCollectionConsentGiven.Raise();
}

void UserConsentData::SetPersonalizedAdsConsent(bool isGiven)
{
    // Setting the same answer again raises nothing, so listeners hear of real changes only.
    if (isGiven == _personalizedAdsConsent)
        return;
    _personalizedAdsConsent = isGiven;
    PersonalizedAdsConsentChanged.Raise();
}

}
