#pragma once

#include "engine/DateTime.h"

#include <string_view>

namespace Morvane::Core {
class State;
}

namespace Morvane::Game {

/// The day on which the player had something that he gets once a day, by his own calendar. A clock that was wrong
/// neither lets him wait for its days nor gives him the same day twice.
class GivenDay final {
public:
    /// Another day has begun, on which he has had nothing yet.
    bool IsOver() const;
    void Begin();
    void Sync(Core::State& state, std::string_view id);

private:
    Engine::DateTime _begin; ///< the beginning of time before the first one
    Engine::DateTime _ahead; ///< the last one that turned out to lie ahead of now
};

}
