/*
 * Puts one helper component beside an input field, types as a player would and checks the text or
 * the button that depends on it. LoadField builds the screen from JSON and activates the field, so
 * that keys sent to the keyboard reach it. Type and Press each run a frame before a test looks at
 * the result.
 */
#include "engine/ui/Button.h"
#include "engine/ui/InputField.h"
#include "game/ui/input/InputFieldRegexSelectableSwitcher.h"
#include "support/SceneTest.h"

namespace Morvane::Game {

class InputFieldHelpersTest : public SceneTest {
protected:
    /// A field with this helper beside it, ready to be typed into.
    Engine::InputField& LoadField(const std::string& helper, const std::string& ofField = {})
    {
        // The helper comes in front of the field in the list of components. Extra JSON for the
        // field itself has to begin with a comma, as it is put behind the caret.
        Load(R"({ "name": "Screen", "components": [ { "type": "RectTransform" }, { "type": "Canvas" } ], "children": [
            { "name": "Accept", "components": [ { "type": "RectTransform" }, { "type": "Button" } ] },
            { "name": "Field", "components": [ { "type": "RectTransform" }, )" +
            helper +
            R"(, { "type": "InputField", "label": "@Screen/Field/Text", "caret": "@Screen/Field/Text/Caret" )" +
            ofField + R"( } ],
              "children": [ { "name": "Text", "components": [ { "type": "RectTransform" }, { "type": "TextLabel" } ],
                "children": [ { "name": "Caret", "components": [ { "type": "RectTransform" } ] } ] } ] } ] })");
        auto& field = Get<Engine::InputField>("Screen/Field");
        field.Activate();
        return field;
    }
    void Type(std::string_view text)
    {
        World->GetSystem<Engine::Keyboard>().Type(text);
        RunFrame();
    }
    void Press(Engine::Key key)
    {
        World->GetSystem<Engine::Keyboard>().Press(key);
        RunFrame();
    }
};

TEST_F(InputFieldHelpersTest, AFilterRefusesWhatDoesNotMatch)
{
    auto& field = LoadField(R"({ "type": "InputFieldRegexFilter", "_matchPattern": "^[\\p{L} ]{0,12}$" })");
    // Characters are judged one by one: the 7 goes and both spaces around it stay. The i of the
    // last word is the twelfth character, so the rest is refused.
    Type("Zoë 7 Miau Miaow");
    EXPECT_EQ(field.GetText(), "Zoë  Miau Mi");
    Press(Engine::Key::Home);
    Press(Engine::Key::Delete);
    Type("4Ä");
    EXPECT_EQ(field.GetText(), "Äoë  Miau Mi");
}

TEST_F(InputFieldHelpersTest, NothingMatchesABrokenPattern)
{
    // A bracket that is never closed is no valid pattern, which leaves one entry in the log.
    auto& field = LoadField(R"({ "type": "InputFieldRegexFilter", "_matchPattern": "[" })");
    Type("a");
    EXPECT_EQ(field.GetText(), "");
    EXPECT_EQ(Log.Take().size(), 1u);
}

struct CaseCorrected {
    const char* Correction;
    const char* Before;
    const char* Typed;
    const char* After;
};

class LetterCaseTest : public InputFieldHelpersTest, public testing::WithParamInterface<CaseCorrected> { };

TEST_P(LetterCaseTest, TheWholeTextIsCorrected)
{
    auto& field = LoadField(std::string(R"({ "type": "InputFieldLetterCaseCorrector", "_caseCorrection": ")") +
        GetParam().Correction + "\" }");
    field.SetText(GetParam().Before);
    Press(Engine::Key::End);
    Type(GetParam().Typed);
    EXPECT_EQ(field.GetText(), GetParam().After);
}

// A word in capitals stays, but MaX becomes Max, and an apostrophe begins no new word. ÄNNE shows
// that text from before the typing is corrected too. The ß stays as it is among capitals.
INSTANTIATE_TEST_SUITE_P(, LetterCaseTest,
    testing::Values(CaseCorrected { "ToTitleCase", "", "max und élise", "Max Und Élise" },
        CaseCorrected { "ToTitleCase", "", "MAX", "MAX" }, CaseCorrected { "ToTitleCase", "", "MaX", "Max" },
        CaseCorrected { "ToTitleCase", "", "o'malley", "O'malley" }, CaseCorrected { "ToLower", "ÄNNE", "X", "ännex" },
        CaseCorrected { "ToUpper", "straße", "n", "STRAßEN" }, CaseCorrected { "None", "aB", "cD", "aBcD" }));

TEST_F(InputFieldHelpersTest, ButtonsWaitForARightText)
{
    LoadField(
        R"({ "type": "InputFieldRegexSelectableSwitcher", "_matchPattern": "\\w", "_selectables": [ "@Screen/Accept" ] })");
    const auto& accept = Get<Engine::Button>("Screen/Accept");
    EXPECT_FALSE(accept.IsInteractable());
    Type(" ");
    EXPECT_FALSE(accept.IsInteractable());
    // The space is still in front, so a match anywhere in the text is enough.
    Type("a");
    EXPECT_TRUE(accept.IsInteractable());
    // A new pattern is checked at once against the text that is there.
    Get<InputFieldRegexSelectableSwitcher>("Screen/Field").SetMatchPattern("^yes$");
    EXPECT_FALSE(accept.IsInteractable());
}

TEST_F(InputFieldHelpersTest, AFieldThatIsLeftEmptyGetsItsLastTextBack)
{
    auto& field = LoadField(R"({ "type": "InputFieldEmptyValueChecker" })",
        R"(, "edited": [ { "target": "@Screen/Field:InputFieldEmptyValueChecker", "call": "UpdateValue" } ])");
    Type("Al");
    Press(Engine::Key::Enter);
    // Enter has ended the typing, so the field is activated again. It may be empty until the next
    // Enter.
    field.Activate();
    Press(Engine::Key::Backspace);
    Press(Engine::Key::Backspace);
    EXPECT_EQ(field.GetText(), "");
    Press(Engine::Key::Enter);
    EXPECT_EQ(field.GetText(), "Al");
}

}
