#pragma once

#include "engine/Clock.h"

#include <algorithm>

namespace Morvane::Core {

/// The game's dates. Everybody sees the same moment within a frame.
class TimeSystem {
public:
    static Engine::DateTime GetUtcNow() { return Engine::Clock::GetUtcNow(); }
    static Engine::DateTime GetNow() { return GetUtcNow().ToLocal(); }
    static Engine::DateTime GetToday() { return GetNow().GetDate(); }

    /// For dates that are kept, whenever they are read or saved: a clock that was wrong once may have put them further
    /// ahead than anything can be, and nobody should wait for that day.
    static Engine::DateTime DrawBack(Engine::DateTime date, Engine::DateTime now, Engine::TimeSpan furthest = {})
    {
        return std::min(date, now + furthest);
    }

    /// Since the beginning of 1970, towards zero; the kind is ignored.
    static int64_t ToMilliseconds(Engine::DateTime dateTime)
    {
        return (dateTime - UnixEpoch).GetTicks() / Engine::TimeSpan::TicksPerMillisecond;
    }
    static Engine::DateTime FromMilliseconds(int64_t milliseconds)
    {
        return UnixEpoch + Engine::TimeSpan(milliseconds * Engine::TimeSpan::TicksPerMillisecond);
    }

private:
    static constexpr Engine::DateTime UnixEpoch { 621'355'968'000'000'000, Engine::DateTimeKind::Utc };
};

}
