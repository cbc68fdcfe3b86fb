#pragma once

#include "engine/FormatText.h"

#include <string>
#include <string_view>
#include <vector>

namespace Morvane::Core::TextUtils {

/// Adds a line "name: value".
inline void AppendParameter(std::string& text, std::string_view name, const Engine::FormatValue& value)
{
    text.append(name).append(": ").append(value.ToText()).append("\n");
}

/// Pieces of at most that many bytes, never cut within a character. Throws an ArgumentError for an empty text or
/// length.
std::vector<std::string_view> SplitBy(std::string_view text, size_t chunkLength);

}
