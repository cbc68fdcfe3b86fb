#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInjectable.h"
#include "game/services/analytics/IAnalytics.h"

#include <fstream>

namespace Morvane::Game {

class UserConsentData;

/// Nothing leaves the player's computer: each event becomes a line of JSON in a file that begins anew with the game.
/// There is no file unless he has agreed.
class DesktopAnalytics final : public Core::BaseBehaviour, public Core::IInjectable, public IAnalytics {
public:
    static constexpr std::string_view FileName = "events.jsonl";

    void Send(std::string_view eventName, const Core::DictionaryNode& parameters) override;

private:
    void InjectDependencies(Core::DependencyContainer& container) override;

    Engine::Ref<UserConsentData> _consent;
    std::ofstream _file;
};

}
