/*
 * Tests the text as it would read with the typed character, and returns that character on a match
 * or Nothing otherwise.
 */
#include "game/blocks/InputFieldRegexFilter.h"

#include "engine/TypeBuilder.h"
#include "engine/content/TextDecoding.h"
#include "game/ui/input/MatchPattern.h"

namespace Morvane::Game {

REGISTER_TYPE(InputFieldRegexFilter);

void InputFieldRegexFilter::Describe(Engine::TypeBuilder<InputFieldRegexFilter>& type)
{
    type.Field("_matchPattern", &InputFieldRegexFilter::_matchPattern);
}

char32_t InputFieldRegexFilter::OnValidateInput(std::u32string_view text, size_t index, char32_t typed)
{
    // The test runs for each character, so the pattern has to accept unfinished text too.
    return DoesMatch(Engine::ToText(Insert(text, index, typed)), _matchPattern) ? typed : Nothing;
}

}
