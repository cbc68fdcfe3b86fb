#pragma once

#include <string>
#include <string_view>

namespace Morvane::Engine {

/// The text of a file as correct UTF-8. A byte-order mark tells another encoding and is dropped; whatever is malformed
/// becomes U+FFFD.
std::string DecodeText(std::string_view bytes);

/// Adds one character; what is no character becomes U+FFFD.
void AppendCharacter(std::string& text, char32_t character);

}
