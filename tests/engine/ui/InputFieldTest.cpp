/*
 * Types, taps and presses keys on an InputField and checks its text, its caret and the button tied
 * to it. The helpers put input into the Pointers and Keyboard systems and then run a frame, in
 * which the field takes it up. A tap or Activate has to come first, as an untouched field ignores
 * the keyboard. The text is centered in its label, so the caret's place tells on which side of the
 * middle it stands.
 */
#include "engine/ui/InputField.h"

#include "engine/Transform.h"
#include "engine/graphics/Display.h"
#include "engine/graphics/TextLabel.h"
#include "engine/input/Pointers.h"
#include "engine/ui/Button.h"
#include "support/SceneTest.h"

namespace Morvane::Engine {

/// A field in the middle of the screen, 400 wide, and a button that the enter key clicks.
class InputFieldTest : public SceneTest {
protected:
    InputFieldTest()
    {
        // The field finds its label, caret and button by their paths, so renaming an object here
        // means changing the paths too.
        Load(R"({ "name": "Screen", "components": [ { "type": "RectTransform" }, { "type": "Canvas" } ], "children": [
            { "name": "Accept", "components": [ { "type": "RectTransform", "position": [0, 300] }, { "type": "Button" } ] },
            { "name": "Field", "components": [
                { "type": "RectTransform", "size": [400, 100] }, { "type": "Image" },
                { "type": "InputField", "label": "@Screen/Field/Text", "caret": "@Screen/Field/Text/Caret",
                  "limit": 6, "submit": "@Screen/Accept" } ],
              "children": [ { "name": "Text", "components": [ { "type": "RectTransform", "size": [400, 80] }, { "type": "TextLabel" } ],
                "children": [ { "name": "Caret", "components": [ { "type": "RectTransform" } ] } ] } ] } ] })");
        RunFrame();
    }

    void Press(Vector2 place)
    {
        // Places are given in stage units from the middle of the screen, whereas pointers want
        // pixels.
        const auto point = Vector2(Display::GetSize()) / 2 + place * Display::GetPixelsPerStageUnit();
        World->GetSystem<Pointers>().Press(0, point);
        World->GetSystem<Pointers>().Release(0, point);
        RunFrame();
    }
    void Type(std::string_view text)
    {
        World->GetSystem<Keyboard>().Type(text);
        RunFrame();
    }
    // All presses fall into the same frame, and none of them may be lost.
    void Press(Key key, int times = 1)
    {
        for (int i = 0; i < times; ++i)
            World->GetSystem<Keyboard>().Press(key);
        RunFrame();
    }
    InputField& GetField() { return Get<InputField>("Screen/Field"); }
    std::string GetText() { return GetField().GetText(); }
    float GetCaretPlace() { return GetObject("Screen/Field/Text/Caret").GetTransform().GetLocalPosition().X; }
};

TEST_F(InputFieldTest, ItIsTypedIntoWhileThePlayerIsThere)
{
    Type("a");
    EXPECT_EQ(GetText(), "") << "nobody has touched it";
    Press({ 0, 0 });
    Type("Zoë");
    EXPECT_EQ(GetText(), "Zoë");
    EXPECT_EQ(Get<TextLabel>("Screen/Field/Text").GetText(), "Zoë");

    // Counts from here on, so the typing before it doesn't matter. A tap beside the field ends the
    // editing, which is told once.
    const Counter edited(GetField().Edited);
    Press({ 0, -300 });
    EXPECT_EQ(edited, 1);
    Type("x");
    EXPECT_EQ(GetText(), "Zoë");
}

TEST_F(InputFieldTest, KeysWorkOnWholeCharacters)
{
    GetField().Activate();
    // "Zoë<b>" has six characters but seven bytes, so the limit doesn't count bytes. What looks
    // like a tag is kept as plain text.
    Type("Zoë<b>Mia");
    EXPECT_EQ(GetText(), "Zoë<b>") << "six characters at most";
    // Takes away "<b>". One step to the left then puts the caret between o and ë.
    Press(Key::Backspace, 3);
    Press(Key::Left);
    Type("ö");
    EXPECT_EQ(GetText(), "Zoöë");
    Press(Key::Backspace);
    // The first removes ë, and the second finds nothing behind the caret.
    Press(Key::Delete, 2);
    EXPECT_EQ(GetText(), "Zo");
    Press(Key::Home);
    // Already at the beginning, so the caret stays; the same goes for the step to the right at the
    // end.
    Press(Key::Left);
    Type("-");
    Press(Key::End);
    Press(Key::Right);
    Type("+");
    EXPECT_EQ(GetText(), "-Zo+");
}

TEST_F(InputFieldTest, WhatIsSelectedGoesWithTheNextKey)
{
    GetField().Activate();
    Type("Mia");
    Press(Key::SelectAll);
    Type("Z");
    EXPECT_EQ(GetText(), "Z");
    Press(Key::SelectAll);
    // Leaves the selection at its beginning, so that the next letter comes before Z.
    Press(Key::Left);
    Type("e");
    EXPECT_EQ(GetText(), "eZ") << "an arrow selects nothing any more";
    Press(Key::SelectAll);
    Press(Key::Backspace);
    EXPECT_EQ(GetText(), "");
}

TEST_F(InputFieldTest, TheCaretGoesToTheFinger)
{
    GetField().Activate();
    // The line is centered, so an empty one has its caret at 0 and a longer one ends further to
    // the right.
    EXPECT_EQ(GetCaretPlace(), 0) << "in the middle of an empty line";
    Type("iiiiii");
    const float end = GetCaretPlace();
    EXPECT_GT(end, 0);
    // Inside the field but left of the six narrow letters, so the caret goes before the first.
    Press({ -190, 0 });
    EXPECT_LT(GetCaretPlace(), 0);
    // Three letters are left, and their end lies nearer to the middle than that of six.
    Press(Key::Delete, 3);
    Press({ 190, 0 });
    EXPECT_GT(GetCaretPlace(), 0);
    EXPECT_LT(GetCaretPlace(), end);
}

TEST_F(InputFieldTest, TheEnterKeyFinishesAndClicks)
{
    const Counter clicks(Get<Button>("Screen/Accept").Clicked);
    GetField().Activate();
    Type("Mia");
    Press(Key::Enter);
    EXPECT_EQ(clicks, 1);
    // Enter has ended the editing, so neither this letter nor the next Enter reaches the field,
    // and the button isn't clicked again.
    Type("x");
    Press(Key::Enter);
    EXPECT_EQ(GetText(), "Mia");
    EXPECT_EQ(clicks, 1);
}

}
