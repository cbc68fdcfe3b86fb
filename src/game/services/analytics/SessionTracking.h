#pragma once

#include "engine/Asset.h"
#include "game/services/analytics/BaseTrackingEvent.h"

#include <vector>

namespace Morvane::Core {
class InternetReachabilityChecker;
class LocalizationSystem;
}

namespace Morvane::Game {

/// The game has started.
class ApplicationLaunchTracking final : public BaseTrackingEvent {
private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void OnStart() override;

    Engine::Ref<Core::InternetReachabilityChecker> _network;
    Engine::Ref<Core::LocalizationSystem> _localization;
};

/// With what the player owns at the moment.
class SessionTrackingEvent : public BaseTrackingEvent {
public:
    static void Describe(Engine::TypeBuilder<SessionTrackingEvent>& type);

protected:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void AddAll(Parameters& parameters) const;

private:
    std::vector<Engine::AssetRef<Core::CountedItem>> _itemsAmountToTrack;

    Engine::Ref<Core::CountedItemInstanceContainer> _items;
};

/// The player begins a session.
class SessionStartTrackingEvent final : public SessionTrackingEvent {
private:
    void Init() override;
    void OnSessionStarted();
};

/// The player ends it.
class SessionEndTrackingEvent final : public SessionTrackingEvent {
private:
    void Init() override;
    void OnSessionEnded();
};

}
