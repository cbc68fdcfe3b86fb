/*
 * Makes the URL of a file at the address: a server's text gets the name appended after exactly one
 * added slash if it has none at its end, a folder becomes an absolute, percent-encoded file URL.
 */
#include "engine/content/PackAddress.h"

#include <cctype>
#include <cstdint>
#include <filesystem>

namespace Morvane::Engine {

std::string PackAddress::GetUrl(const std::string& file) const
{
    if (IsServer())
        return _text + (_text.ends_with('/') ? "" : "/") + file;
    constexpr std::string_view Digits = "0123456789ABCDEF";
    std::string url = "file://";
    for (const char letter : (std::filesystem::absolute(_text) / file).string()) {
        // Unsigned, so that bytes of UTF-8 are valid for isalnum and as indices: a space becomes
        // %20, "é" becomes %C3%A9.
        const auto code = uint8_t(letter);
        if (std::isalnum(code) || std::string_view("/.-_").find(letter) != std::string_view::npos)
            url += letter;
        else
            url += { '%', Digits[code >> 4], Digits[code & 15] };
    }
    return url;
}

}
