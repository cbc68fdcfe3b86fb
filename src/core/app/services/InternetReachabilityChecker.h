/*
 * Offers the last known network state and an event for its changes, both served by a routine that
 * begins in OnStart.
 */
#pragma once

#include "core/app/BaseBehaviour.h"
#include "engine/Event.h"

namespace Morvane::Core {

/// Looks from time to time whether the device has a network.
class InternetReachabilityChecker final : public BaseBehaviour {
public:
    static void Describe(Engine::TypeBuilder<InternetReachabilityChecker>& type);

    bool IsReachable() const { return _isReachable; }
    Engine::Event<bool> ReachabilityChanged;

private:
    void OnStart() override { Start(CheckRegularly()); }
    void OnApplicationFocused(bool isFocused) override;

    Engine::Routine CheckRegularly();
    void Check();

    float _recheckInterval = 30; ///< seconds

    // As this starts out false, the first check raises the event only when there is a network.
    bool _isReachable = false;
};

}
