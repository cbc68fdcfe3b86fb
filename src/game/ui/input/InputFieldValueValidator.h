#pragma once

#include "core/app/BaseBehaviour.h"
#include "engine/ui/IInputValidator.h"

#include <string>

namespace Morvane::Game {

/// Judges what the player types into the input field on the same object.
class InputFieldValueValidator : public Core::BaseBehaviour, public Engine::IInputValidator {
protected:
    /// The text as it would be with the typed character.
    static std::u32string Insert(std::u32string_view text, size_t index, char32_t typed)
    {
        return std::u32string(text).insert(index, 1, typed);
    }
};

}
