#pragma once

#include "core/state/DeserializationState.h"
#include "core/state/JsonNodeSerializer.h"
#include "core/state/SerializationState.h"

#include <functional>
#include <string>

namespace Morvane::Core {

/// What the body saves, as compact text without a mark.
inline std::string Write(const std::function<void(State&)>& body, UnknownElements* unknown = nullptr)
{
    SerializationState state(unknown);
    body(state);
    return JsonNodeSerializer(JsonNodeSerializer::Layout::Compact).Serialize(state.GetRoot()).substr(3);
}

/// Lets the body read a save given as text.
inline void Read(std::string_view text, const std::function<void(State&)>& body, UnknownElements* unknown = nullptr)
{
    const auto root = JsonNodeSerializer::DeserializeText(text);
    DeserializationState state(dynamic_cast<DictionaryNode&>(*root), unknown);
    body(state);
}

}
