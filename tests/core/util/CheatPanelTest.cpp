/*
 * Checks the developer panel and the tools that draw into it, without a real screen. A test draws
 * onto a page that records tabs and lines and answers one caption as pressed, so each Draw stands
 * for one frame with at most one choice. What a press changes is read from the same page, from the
 * next Draw or from the scene. Pointers, clock and log are shared with the running world, so the
 * tests also check that these are given back or reported.
 */
#include "core/util/CheatPanel.h"

#include "core/util/DebugConsole.h"
#include "core/util/DebugPropertiesSystem.h"
#include "core/util/DebugStatesSystem.h"
#include "core/util/TextUtils.h"
#include "core/util/TimeScaleCheats.h"
#include "engine/Clock.h"
#include "engine/graphics/Display.h"
#include "engine/input/Pointers.h"
#include "support/InjectedSceneTest.h"

#include <gmock/gmock.h>

namespace Morvane::Core {

using testing::Contains;
using testing::ElementsAre;
using testing::HasSubstr;

/// A page that notes what is on it, and on which one button can be pressed.
class NotedPage final : public Engine::DebugPage {
public:
    explicit NotedPage(std::string pressed = {})
        : _pressed(std::move(pressed))
    {
    }

    void Label(std::string_view text, Engine::Color) override { Lines.emplace_back(text); }
    bool Button(const std::string& caption) override
    {
        Lines.push_back("[" + caption + "]");
        return caption == _pressed;
    }
    // Returns the index of the tab to show. Without a matching caption the panel's own choice
    // stands, so a test can name either a tab or a button with the same text.
    size_t Choose(const std::vector<std::string>& captions, size_t chosen) override
    {
        Tabs = captions;
        const auto pressed = std::ranges::find(captions, _pressed);
        return pressed == captions.end() ? chosen : size_t(pressed - captions.begin());
    }
    bool Edit(const std::string&, std::string&) override { return false; }
    void Text(const std::string& text) override { Lines.push_back(text); }
    void Space(float) override { }

    std::vector<std::string> Tabs;
    std::vector<std::string> Lines;

private:
    void BeginRow() override { }
    void EndRow() override { }

    std::string _pressed;
};

// Sets up a scene with a panel and the states drawer. Services and category assets come before the
// object, since its components refer to them while loading.
class CheatPanelTest : public InjectedSceneTest {
protected:
    CheatPanelTest()
    {
        Provide<CheatPanel, DebugStatesSystem>();
        Container.Bind(Properties);
        LoadAsset("tabs/States", R"({ "type": "CheatPanelCategory" })");
        Level = std::dynamic_pointer_cast<CheatPanelCategory>(
            Engine::AssetStore::Current().LoadText("tabs/Level", R"({ "type": "CheatPanelCategory" })"));
        Load(R"({ "name": "Developer", "components": [
            { "type": "CheatPanel" }, { "type": "DebugStatesSystem", "_category": "tabs/States" } ] })");
    }
    // The permission is static and would otherwise leak into the next test.
    ~CheatPanelTest() override { CheatPanel::IsAllowed = false; }

    CheatPanel& Panel() { return Get<CheatPanel>("Developer"); }
    DebugStatesSystem& States() { return Get<DebugStatesSystem>("Developer"); }
    // Draws once and returns what was noted. A press that opens something may need a further Draw
    // to show its result.
    NotedPage Draw(std::string pressed = {})
    {
        NotedPage page(std::move(pressed));
        Panel().Draw(page);
        return page;
    }
    // Holds a finger 10 units below the top, as Y grows upwards. The last frame lets the release
    // be handled before the caller looks.
    void HoldAtUpperEdge(float seconds)
    {
        auto& pointers = World->GetSystem<Engine::Pointers>();
        const Engine::Vector2 place { 10, float(Engine::Display::GetSize().Y) - 10 };
        pointers.Press(1, place);
        Run(seconds);
        pointers.Release(1, place);
        RunFrame();
    }

    DebugPropertiesSystem Properties;
    CheatPanel::Category Level;
};

TEST_F(CheatPanelTest, TheGameCanNotBeTouchedWhileItIsShown)
{
    const auto& pointers = World->GetSystem<Engine::Pointers>();
    EXPECT_FALSE(Panel().IsEnabled());
    Panel().Show();
    EXPECT_FALSE(pointers.IsEnabled());

    // The panel hides at once, but the pointers are still off right after the draw. They are back
    // after two more frames.
    Draw("X");
    EXPECT_FALSE(Panel().IsEnabled());
    EXPECT_FALSE(pointers.IsEnabled());
    RunFrame();
    RunFrame();
    EXPECT_TRUE(pointers.IsEnabled());

    Panel().Show();
    // A panel destroyed while shown must give the pointers back too, or the game would stay
    // untouchable.
    GetObject("Developer").Destroy();
    RunFrame();
    EXPECT_TRUE(pointers.IsEnabled());
}

TEST_F(CheatPanelTest, ItsLettersGrowWithTheWindow)
{
    Engine::Display::SetWindowSize({ 1366, 768 });
    EXPECT_FLOAT_EQ(Panel().GetGuiScaleFactor(), 0.5f);
}

TEST_F(CheatPanelTest, TheConsoleTakesItsPlaceAndShowsTheLog)
{
    LoadAsset("tabs/Console", R"({ "type": "CheatPanelCategory" })");
    Load(R"({ "name": "Log", "components": [ { "type": "DebugConsole", "enabled": false },
        { "type": "DebugConsoleCheatDrawer", "_category": "tabs/Console", "_console": "@" } ] })");
    Panel().Show();
    // The first draw chooses the tab and the second presses the button in it.
    Draw("Console");
    Draw("ShowConsole");
    EXPECT_FALSE(Panel().IsEnabled());
    auto& console = Get<DebugConsole>("Log");
    EXPECT_TRUE(console.IsEnabled());

    Engine::Log::Information("The kitten sneezes", &console);
    // One draw shows the log line and also presses X, which closes the console.
    NotedPage page("X");
    console.Draw(page);
    EXPECT_THAT(page.Lines, Contains(HasSubstr("The kitten sneezes [Log")));
    EXPECT_FALSE(console.IsEnabled());
}

TEST_F(CheatPanelTest, ALongPressOpensItForDevelopersOnly)
{
    // A hold that is long enough does nothing while developers are not allowed.
    HoldAtUpperEdge(1.5f);
    EXPECT_FALSE(Panel().IsEnabled());
    CheatPanel::IsAllowed = true;
    // Half a second is too short, and the two seconds after the release must not be added to it.
    HoldAtUpperEdge(0.5f);
    Run(2);
    EXPECT_FALSE(Panel().IsEnabled());
    HoldAtUpperEdge(1.5f);
    EXPECT_TRUE(Panel().IsEnabled());
}

TEST_F(CheatPanelTest, EachTabShowsItsDrawersAndSurvivesABrokenOne)
{
    // The broken drawer comes first, so the label proves that drawing goes on after it. Only the
    // second Draw below shows this tab, hence a single log entry.
    Panel().AddDrawer(Level, [](Engine::DebugPage&) { throw Engine::InvalidOperationError("broken"); });
    Panel().AddDrawer(Level, [](Engine::DebugPage& page) { page.Label("Level 7"); });
    Panel().Show();
    EXPECT_THAT(Draw().Tabs, ElementsAre("States", "Level"));
    EXPECT_THAT(Draw("Level").Lines, testing::Contains("Level 7"));
    EXPECT_THAT(Log.Take(), ElementsAre(HasSubstr("broken")));
}

TEST_F(CheatPanelTest, StatesOpenBelowTheirCaptions)
{
    Properties.RegisterPropertyProvider("Match3Seed", [] { return "42"; });
    // A name can be taken once. The refused provider leaves the first in place, so 42 is shown
    // below and not 0.
    EXPECT_THROW(Properties.RegisterPropertyProvider("Match3Seed", [] { return "0"; }), Engine::ArgumentError);
    Panel().Show();
    EXPECT_THAT(Draw().Lines, ElementsAre("Cheat panel", "[X]", "[System Info]", "[Build Info]", "[Properties]"));
    Draw("Properties");
    EXPECT_THAT(Draw().Lines.back(), "Match3Seed: 42\n");
    Properties.UnregisterPropertyProvider("Match3Seed");
    EXPECT_THAT(Draw().Lines.back(), "[Properties]");
    // Indexes 0 to 2 are the title, [X] and [System Info], so index 3 is the text directly below
    // its caption, shown in the same draw that opened it.
    EXPECT_THAT(Draw("System Info").Lines[3], HasSubstr("Screen Size: "));
}

TEST_F(CheatPanelTest, DevelopersWalkThroughScenesAndSwitchObjects)
{
    Load(R"({ "name": "Browser", "components": [{ "type": "SceneDebugCheatDrawer", "_category": "tabs/Level" }],
        "children": [{ "name": "Door", "children": [{ "name": "Handle" }] }] })");
    Panel().Show();
    // Each draw goes one level deeper: tab, scene, Browser, Door. On Door's page the Enabled
    // button belongs to the child listed there, so Handle is switched off and its button then
    // reads Disabled.
    Draw("Level");
    const std::string scene = World->GetActiveScene().GetName();
    Draw(scene);
    Draw("Browser");
    Draw("Door");
    Draw("Enabled");
    EXPECT_FALSE(GetObject("Browser/Door/Handle").IsActiveSelf());
    EXPECT_THAT(Draw().Lines,
        testing::IsSupersetOf(std::vector<std::string> { scene + "/Browser/Door", "[Handle]", "[Disabled]" }));

    // When the object being viewed disappears, the view returns to the scene, where Browser is
    // listed.
    GetObject("Browser/Door").DestroyNow();
    EXPECT_THAT(Draw().Lines, testing::IsSupersetOf(std::vector<std::string> { scene, "[Browser]" }));
}

TEST_F(CheatPanelTest, DevelopersChangeTheSpeedOfTheGameAndItsDate)
{
    auto& cheats = Load(R"({ "name": "Time", "components": [{ "type": "CheatPanel" },
        { "type": "TimeScaleCheats", "_category": "tabs/Level" }] })");
    auto& panel = *cheats.Get<CheatPanel>();
    panel.Show();
    // Each press halves the speed: 1, 0.5, 0.25, 0.125. The label is drawn before Reset takes
    // effect, so the page still shows 0.1250 while the clock is already back at 1.
    for (int i = 0; i < 3; ++i) {
        NotedPage page("-");
        panel.Draw(page);
    }
    NotedPage page("Reset");
    panel.Draw(page);
    EXPECT_THAT(page.Lines, testing::Contains("Time scale: 0.1250"));
    EXPECT_EQ(Engine::Clock::GetScale(), 1);

    const auto before = Engine::Clock::GetUtcNow();
    for (const auto* button : { "+1 day", "+1 hour" }) {
        NotedPage later(button);
        panel.Draw(later);
    }
    // The two steps add up: one day and one hour, written as days, then hours, minutes and
    // seconds.
    EXPECT_EQ((Engine::Clock::GetUtcNow() - before).ToText(), "1.01:00:00");
}

TEST(DebugStatesSystemTest, ADumpHoldsEveryWriterOnceAndTheErrorOfABrokenOne)
{
    LogWatch log;
    DebugStatesSystem states;
    // Kept in a variable because the same writer is registered under two names. The writer decides
    // what counts as a repeat, so "Again" is missing from the dump.
    const DebugStatesSystem::Writer first([](std::string& text) { TextUtils::AppendParameter(text, "FPS", 60); });
    states.RegisterWriter("A", first);
    states.RegisterWriter("Again", first);
    states.RegisterWriter("B", [](std::string&) { throw Engine::InvalidOperationError("lost"); });
    // The error text takes the place of the broken writer's section, and the log gets both a
    // heading and the error.
    EXPECT_EQ(states.Dump(), "[A]\nFPS: 60\n\n[B]\nlost");
    EXPECT_THAT(log.Take(), ElementsAre("Exception while dumping debug state for B", "lost"));
}

TEST(TextUtilsTest, ALongTextIsCutBetweenCharacters)
{
    EXPECT_THAT(TextUtils::SplitBy("0123456789", 4), ElementsAre("0123", "4567", "89"));
    // The limit counts bytes: "ä" takes two in UTF-8, so "aä" would need three. With a limit of 1
    // below, such a character is still kept whole.
    EXPECT_THAT(TextUtils::SplitBy("aäöb", 2), ElementsAre("a", "ä", "ö", "b"));
    EXPECT_THAT(TextUtils::SplitBy("äb", 1), ElementsAre("ä", "b"));
    EXPECT_THROW(TextUtils::SplitBy("", 4), Engine::ArgumentError);
}

}
