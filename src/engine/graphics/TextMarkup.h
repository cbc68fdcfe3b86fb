#pragma once

#include "engine/Color.h"

#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace Morvane::Engine {

/// One character of a text with what the tags around it say.
struct MarkedCharacter {
    char32_t Code = 0;
    float Size = 0; ///< 0 for that of the style
    std::optional<Color> Color;
    int Link = -1; ///< index into the links
    int Picture = -1; ///< index into the pictures; the character stands for one
};

/// A text taken apart into characters and tags:
/// `<color=#E02C3A>`, `<size=60>`, `<link=shop>`, each closed by `</color>` and so on, and `<picture=icon-coin>`.
/// `<<` is a plain `<`, and so is one that begins no known tag.
struct MarkedText {
    static MarkedText Parse(std::string_view text);
    /// The text as it stands, without tags.
    static MarkedText Plain(std::string_view text);
    /// Makes a text harmless that players have written.
    static std::string Escape(std::string_view text);

    std::vector<MarkedCharacter> Characters;
    std::vector<std::string> Links;
    std::vector<std::string> Pictures;
};

}
