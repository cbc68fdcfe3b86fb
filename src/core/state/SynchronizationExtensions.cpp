/*
 * Saves composite values through State under ids derived from one: a vector as one float for each
 * axis, such as pos.x and pos.y, and a time span as the text of its ticks. The parts are separate
 * entries of the current dictionary, not a container of their own.
 */
#include "core/state/SynchronizationExtensions.h"

#include "core/state/State.h"
#include "engine/Log.h"

#include <charconv>

namespace Morvane::Core {

static void SyncPart(State& state, std::string_view id, std::string_view part, float& value)
{
    state.Sync(std::string(id).append(part), value);
}

void SyncDateTime(State& state, std::string_view id, Engine::DateTime& value, Engine::DateTimeKind kind)
{
    DateTimeSynchronizerWithKind synchronizer(kind, std::string(id));
    state.Sync(id, value, synchronizer);
}

void SyncVector2(State& state, std::string_view id, Engine::Vector2& value)
{
    SyncPart(state, id, ".x", value.X);
    SyncPart(state, id, ".y", value.Y);
}

void SyncVector3(State& state, std::string_view id, Engine::Vector3& value)
{
    SyncPart(state, id, ".x", value.X);
    SyncPart(state, id, ".y", value.Y);
    SyncPart(state, id, ".z", value.Z);
}

void SyncTimeTicks(State& state, std::string_view id, Engine::TimeSpan& value)
{
    // Starts as the current value, so a missing entry parses back to the same ticks.
    std::string text = std::to_string(value.GetTicks());
    state.Sync(std::string(id) + ".ticks", text);
    int64_t ticks = 0;
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), ticks);
    // The whole text has to be a number: 12x parses as 12 but stops before the x, so it is logged
    // and the value stays.
    if (error == std::errc() && end == text.data() + text.size())
        value = Engine::TimeSpan(ticks);
    else
        Engine::Log::Error("Error syncing '" + std::string(id) + "' parameter. Couldn't parse long value");
}

Engine::DateTime GetDateTime(const DictionaryNode& node, std::string_view id)
{
    return Engine::DateTime::Parse(node.GetValue<std::string>(id));
}

}
