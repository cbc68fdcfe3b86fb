/*
 * Holds two consents that are refused by default and replaced by the saved answers when the state
 * is synchronized. Other code reads them through the getters and learns of changes through the
 * events, which the setters raise after storing the value.
 */
#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInitable.h"
#include "core/app/di/IInjectable.h"
#include "core/state/ISynchronizable.h"
#include "engine/Event.h"

namespace Morvane::Core {
class SaveGroup;
}

namespace Morvane::Game {

/// What the player allows the game to do with his data. Nothing until he has agreed.
class UserConsentData final : public Core::BaseBehaviour,
                              public Core::IInjectable,
                              public Core::IInitable,
                              public Core::ISynchronizable {
public:
    bool GetDataCollectionConsent() const { return _dataCollectionConsent; }
    void GiveDataCollectionConsent();
    // Raises no event, so whoever depends on this consent has to ask the getter again.
    void WithdrawDataCollectionConsent() { _dataCollectionConsent = false; }
    bool GetPersonalizedAdsConsent() const { return _personalizedAdsConsent; }
    void SetPersonalizedAdsConsent(bool isGiven);

    Engine::Event<> DataCollectionConsentGiven;
    // Comes for a yes as well as for a no; the getter tells which.
    Engine::Event<> PersonalizedAdsConsentChanged;

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void Init() override;
    void Sync(Core::State& state) override;

    Engine::Ref<Core::SaveGroup> _saveGroup;
    bool _dataCollectionConsent = false;
    bool _personalizedAdsConsent = false;
};

}
