#pragma once

#include "core/app/BaseBehaviour.h"
#include "game/services/analytics/IAnalytics.h"

#include <fstream>

namespace Morvane::Game {

/// Nothing leaves the player's computer: each event becomes a line of JSON in a file that begins anew with the game.
class DesktopAnalytics final : public Core::BaseBehaviour, public IAnalytics {
public:
    static constexpr std::string_view FileName = "events.jsonl";

    void Send(std::string_view eventName, const Core::DictionaryNode& parameters) override;

private:
    std::ofstream _file;
};

}
