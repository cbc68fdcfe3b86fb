#pragma once

#include "game/ui/input/InputFieldValueValidator.h"

namespace Morvane::Game {

enum class CaseCorrection { None = 0, ToLower = 1, ToUpper = 2, ToTitleCase = 3 };

/// Sees to small and capital letters in the whole text while the player types.
class InputFieldLetterCaseCorrector final : public InputFieldValueValidator {
public:
    static void Describe(Engine::TypeBuilder<InputFieldLetterCaseCorrector>& type);

private:
    char32_t OnValidateInput(std::u32string_view text, size_t index, char32_t typed) override;

    CaseCorrection _caseCorrection = CaseCorrection::None;
};

}
