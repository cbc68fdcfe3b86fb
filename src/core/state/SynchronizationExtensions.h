#pragma once

#include "core/state/nodes/DictionaryNode.h"
#include "engine/DateTime.h"
#include "engine/Vector.h"

#include <string_view>

namespace Morvane::Core {

class State;

/// A date of one kind: a date of another is reported when it is saved, and saved all the same.
void SyncDateTime(State& state, std::string_view id, Engine::DateTime& value, Engine::DateTimeKind kind);
/// Each part under an id of its own: "place.x", "place.y".
void SyncVector2(State& state, std::string_view id, Engine::Vector2& value);
void SyncVector3(State& state, std::string_view id, Engine::Vector3& value);
/// A length of time as the text of its ticks, under "id.ticks"; it stays as it is when that is no number.
void SyncTimeTicks(State& state, std::string_view id, Engine::TimeSpan& value);

Engine::DateTime GetDateTime(const DictionaryNode& node, std::string_view id);

}
