/*
 * Shows one localised text with a key word in a label of its own and checks that it follows the
 * language and the name of the player. The name is typed into the settings as a player would do
 * it, and a restart shows that it is kept.
 */
#include "core/app/di/Instantiator.h"
#include "core/app/text/KeyWordsReplacementSystem.h"
#include "core/presentation/localisation/LocalizationSystem.h"
#include "engine/content/Template.h"
#include "engine/graphics/TextLabel.h"
#include "engine/input/Keyboard.h"
#include "game/services/settings/UserSettings.h"
#include "support/GameTest.h"

namespace Morvane::Game {

/// A player who tells the game his name in the settings.
class KeyWordsTest : public GameTest {
protected:
    KeyWordsTest()
    {
        CloseWishes();
        const auto& text = LoadAsset<Engine::Template>("text", R"({ "type": "Template", "object": { "components": [
            { "type": "TextLabel" }, { "type": "LocalizatorUIText", "_textID": "notices.home.title" },
            { "type": "KeyWordsTextReplacerPresenter" } ] } })");
        Label = Find<Core::Instantiator>("scenes/home")->Instantiate(text.GetRoot()).Get<Engine::TextLabel>();
    }

    // The settings must be open already. The tap makes the field take the keys, and Enter confirms
    // the name.
    void Type(const std::string& name)
    {
        Tap("popups/settings", "Panel/Content/Name/Field");
        World->GetSystem<Engine::Keyboard>().Type(name);
        World->GetSystem<Engine::Keyboard>().Press(Engine::Key::Enter);
        Run(Seconds(0.1f));
    }
    Engine::Ref<Engine::TextLabel> Label;
};

TEST_F(KeyWordsTest, TextsNameThePlayerAndHisLevel)
{
    EXPECT_EQ(Label->GetText(), "Are you there, my human?");
    EXPECT_EQ(Find<Core::KeyWordsReplacementSystem>("scenes/home")->Replace("Level @level"), "Level 1");
    Find<Core::LocalizationSystem>("scenes/home")->ChangeLocalization("German");
    Run(Seconds(1));
    EXPECT_EQ(Label->GetText(), "Bist du da, mein Mensch?");

    Tap("scenes/home", "Screen/Settings");
    // The angle brackets and the spaces at both ends are dropped, while the b and the space
    // between the names stay.
    Type(" <b>Zoë Müller ");
    EXPECT_EQ(Label->GetText(), "Bist du da, bZoë Müller?");
    StartAgain();
    EXPECT_EQ(Find<UserSettings>("scenes/home")->GetUserName(), "bZoë Müller");
}

}
