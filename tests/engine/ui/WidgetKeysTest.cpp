/*
 * Checks that a key clicks a button only where a pointer could reach it. The fixture loads a
 * screen with a menu button and a popup, and Press sends one key, runs a frame and returns the
 * names of the clicked buttons. The test then changes who can be reached, through Pointers and by
 * hiding the popup.
 */
#include "engine/input/Keyboard.h"
#include "engine/input/Pointers.h"
#include "engine/ui/Button.h"
#include "support/SceneTest.h"

namespace Morvane::Engine {

/// A popup over a screen: both have a button that the escape key clicks.
class WidgetKeysTest : public SceneTest {
protected:
    WidgetKeysTest()
    {
        Load(R"({ "name": "Screen", "components": [ { "type": "RectTransform" }, { "type": "Canvas" } ], "children": [
            { "name": "Menu", "components": [ { "type": "RectTransform" }, { "type": "Image" }, { "type": "Button" },
                { "type": "WidgetKeys", "keys": [ "Escape" ] } ] },
            { "name": "Popup", "components": [ { "type": "RectTransform", "size": [900, 900] }, { "type": "Image" } ],
              "children": [ { "name": "Close", "components": [ { "type": "RectTransform", "position": [400, 400] },
                { "type": "Image" }, { "type": "Button" }, { "type": "WidgetKeys", "keys": [ "Escape", "Enter" ] } ] } ] } ] })");
        RunFrame();
    }

    /// Which buttons the key clicks.
    std::string Press(Key key)
    {
        std::string clicked;
        // The subscriptions refer to the local string and must end with this call, while the click
        // itself comes in the frame below.
        const auto menu = Get<Button>("Screen/Menu").Clicked.Add([&] { clicked += "menu "; });
        const auto close = Get<Button>("Screen/Popup/Close").Clicked.Add([&] { clicked += "close "; });
        World->GetSystem<Keyboard>().Press(key);
        RunFrame();
        return clicked;
    }
};

TEST_F(WidgetKeysTest, OnlyWhatTheFingerWouldMeetIsClicked)
{
    EXPECT_EQ(Press(Key::Escape), "close ");
    EXPECT_EQ(Press(Key::Enter), "close ");
    // An empty exclusive choice leaves nothing to touch, so even the uppermost button stays
    // silent.
    World->GetSystem<Pointers>().SetExclusive({});
    EXPECT_EQ(Press(Key::Escape), "");
    World->GetSystem<Pointers>().ClearExclusive();
    GetObject("Screen/Popup").SetActive(false);
    EXPECT_EQ(Press(Key::Escape), "menu ");
    // Enter belongs to the hidden button alone; the menu listens only for Escape.
    EXPECT_EQ(Press(Key::Enter), "");
}

}
