#pragma once

#include <string>
#include <string_view>

namespace Morvane::Engine {

/// The text of a file as correct UTF-8. A byte-order mark tells another encoding and is dropped; whatever is malformed
/// becomes U+FFFD.
std::string DecodeText(std::string_view bytes);

/// Adds one character; what is no character becomes U+FFFD.
void AppendCharacter(std::string& text, char32_t character);
/// Takes one character off the front; a broken byte becomes U+FFFD.
char32_t TakeCharacter(std::string_view& text);
/// All characters of a text, each in a place of its own.
std::u32string ToCharacters(std::string_view text);
std::string ToText(std::u32string_view characters);

}
