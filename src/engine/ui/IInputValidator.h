#pragma once

#include <cstddef>
#include <string_view>

namespace Morvane::Engine {

/// A component beside an input field that judges what the player types there.
class IInputValidator {
public:
    /// Refuses what was typed.
    static constexpr char32_t Nothing = 0;

    virtual ~IInputValidator() = default;

    /// Gives the character to insert at that place of the text.
    virtual char32_t OnValidateInput(std::u32string_view text, size_t index, char32_t typed) = 0;
};

}
