#pragma once

#include <string_view>

namespace Morvane::Core {
class DictionaryNode;
}

namespace Morvane::Game {

/// The outside service that hears how the game is played.
class IAnalytics {
public:
    virtual ~IAnalytics() = default;
    virtual void Send(std::string_view eventName, const Core::DictionaryNode& parameters) = 0;
};

}
