#pragma once

#include "core/state/ISynchronizable.h"
#include "core/state/items/InstanceContainers.h"
#include "engine/Asset.h"
#include "game/services/analytics/BaseTrackingEvent.h"

#include <vector>

namespace Morvane::Core {
class InternetReachabilityChecker;
class SaveGroup;
class ScreenController;
}

namespace Morvane::Game {

/// The game has started.
class ApplicationLaunchTracking final : public BaseTrackingEvent, public Core::ISynchronizable {
private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void Init() override;
    void Sync(Core::State& state) override;
    void OnStart() override;

    Engine::Ref<Core::InternetReachabilityChecker> _network;
    Engine::Ref<Core::SaveGroup> _saveGroup;
    Engine::AssetRef<Core::ScreenController> _screen;
    std::string _installation; ///< drawn at random: it says nothing about the device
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
