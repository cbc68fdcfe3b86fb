/*
 * Corrects the case of the whole text, not only of the typed character. For each character, the
 * validator builds the text as it would read with it, runs the chosen correction over that, writes
 * the other characters back to the field and returns the corrected new one.
 */
#include "game/blocks/InputFieldLetterCaseCorrector.h"

#include "engine/SceneObject.h"
#include "engine/TypeBuilder.h"
#include "engine/content/TextDecoding.h"
#include "engine/ui/InputField.h"

#include <algorithm>
#include <clocale>
#include <cwctype>

namespace Morvane::Game {

REGISTER_TYPE(InputFieldLetterCaseCorrector);

namespace {

    /// The letters of all scripts, whatever language the machine speaks.
    locale_t GetLetters()
    {
        // Made on the first call and kept from then on, so that the lookups for single letters
        // don't each create a locale.
        static const locale_t letters = newlocale(LC_CTYPE_MASK, "C.UTF-8", nullptr);
        return letters ? letters : uselocale(nullptr);
    }
    char32_t ToUpper(char32_t letter) { return char32_t(towupper_l(wint_t(letter), GetLetters())); }
    char32_t ToLower(char32_t letter) { return char32_t(towlower_l(wint_t(letter), GetLetters())); }
    bool IsLetter(char32_t character) { return iswalpha_l(wint_t(character), GetLetters()); }

    /// Each word gets one capital letter; a word that is all capitals stays so.
    void MakeTitle(std::u32string& text)
    {
        for (auto word = text.begin(); (word = std::find_if(word, text.end(), IsLetter)) != text.end();) {
            // An apostrophe doesn't end a word, so "don't" becomes "Don't" and not "Don'T". The
            // word starts on a letter, so its end lies beyond its start and the loop moves on.
            const auto end =
                std::find_if_not(word, text.end(), [](char32_t each) { return IsLetter(each) || each == U'\''; });
            // "NASA" has no letter that differs from its capital and is left alone, while
            // "mcDONALD" becomes "Mcdonald".
            if (std::any_of(word, end, [](char32_t letter) { return letter != ToUpper(letter); })) {
                std::transform(word, end, word, ToLower);
                *word = ToUpper(*word);
            }
            word = end;
        }
    }

    void Correct(std::u32string& text, CaseCorrection correction)
    {
        switch (correction) {
        case CaseCorrection::None:
            break;
        case CaseCorrection::ToLower:
            std::ranges::transform(text, text.begin(), ToLower);
            break;
        case CaseCorrection::ToUpper:
            std::ranges::transform(text, text.begin(), ToUpper);
            break;
        case CaseCorrection::ToTitleCase:
            MakeTitle(text);
            break;
        }
    }

}

void InputFieldLetterCaseCorrector::Describe(Engine::TypeBuilder<InputFieldLetterCaseCorrector>& type)
{
    type.Field("_caseCorrection", &InputFieldLetterCaseCorrector::_caseCorrection);
}

char32_t InputFieldLetterCaseCorrector::OnValidateInput(std::u32string_view text, size_t index, char32_t typed)
{
    auto corrected = Insert(text, index, typed);
    Correct(corrected, _caseCorrection);
    // Corrections swap one character for one, so the index still finds the typed letter. In title
    // case, "BO" with a "b" typed at 2 becomes "Bob": the field is set to "Bo" and "b" is
    // returned.
    const char32_t letter = corrected[index];
    GetObject().Get<Engine::InputField>()->SetText(Engine::ToText(corrected.erase(index, 1)));
    return letter;
}

}
