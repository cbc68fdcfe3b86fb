#pragma once

#include "game/ui/input/InputFieldValueValidator.h"

namespace Morvane::Game {

/// Refuses each character with which the text would not match a pattern.
class InputFieldRegexFilter final : public InputFieldValueValidator {
public:
    static void Describe(Engine::TypeBuilder<InputFieldRegexFilter>& type);

private:
    char32_t OnValidateInput(std::u32string_view text, size_t index, char32_t typed) override;

    std::string _matchPattern;
};

}
