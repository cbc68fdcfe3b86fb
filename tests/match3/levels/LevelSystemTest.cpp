/*
 * Checks which level the player gets next: after a win, after the last level, from saves that
 * don't fit the content, and after a level that can't be built. The helpers write a position into
 * the level system as if it came from the saves, read it back as text, win the open level, or open
 * a layout of the test's own. The level system is found in the home scene and used on while a
 * level is played.
 */
#include "match3/levels/LevelSystem.h"

#include "core/presentation/popups/PopupSystem.h"
#include "core/state/DeserializationState.h"
#include "core/state/JsonNodeSerializer.h"
#include "core/state/SerializationState.h"
#include "core/state/nodes/ListNode.h"
#include "engine/Scene.h"
#include "engine/ui/Button.h"
#include "game/progression/tutorial/ConditionalTutorialLevel.h"
#include "game/ui/level/PlayMatch3Button.h"
#include "match3/board/GridSystem.h"
#include "match3/levels/Level.h"
#include "match3/levels/LevelBuilderOriginsFactory.h"
#include "match3/levels/LevelPack.h"
#include "match3/levels/requirements/IGoalsSystem.h"
#include "match3/levels/requirements/RequirementInstance.h"
#include "match3/levels/sketch/BoardSketch.h"
#include "support/Fields.h"
#include "support/GameTest.h"

#include <fmt/format.h>

#include <algorithm>
#include <iomanip>
#include <sstream>

namespace Morvane::Match3 {

class LevelSystemTest : public GameTest {
protected:
    /// As if it stood in the saves.
    void Read(const std::string& pack, int index)
    {
        // Doubled braces are how the formatter writes single ones; only the pack and the index are
        // filled in.
        const auto root = Core::JsonNodeSerializer::DeserializeText(
            fmt::format(R"({{ "LevelPackName": "{}", "LevelIndex": {} }})", pack, index));
        Core::DeserializationState state(dynamic_cast<Core::DictionaryNode&>(*root));
        // Sync serves both directions: given a deserialization state it reads, and given a
        // serialization state, as in Save, it writes.
        static_cast<Core::ISynchronizable&>(*Levels).Sync(state);
        Levels->PreloadLevelAsset();
        Run(Seconds(0.1f));
    }
    std::string Save()
    {
        Core::SerializationState state;
        static_cast<Core::ISynchronizable&>(*Levels).Sync(state);
        // Compact, so that the tests can search for entries without blanks in them.
        return Core::JsonNodeSerializer(Core::JsonNodeSerializer::Layout::Compact).Serialize(state.GetRoot());
    }

    void Win()
    {
        // Needs an open level, since the goals are looked up in its scene. Reaching them directly
        // wins without a single move.
        for (const auto& goal : Find<IGoalsSystem>("scenes/match3")->GetGoals())
            goal->SetReached();
        Run(Seconds(0.1f));
    }

    void Open(std::string layout)
    {
        // The layout becomes a string within JSON, where a raw line break isn't allowed.
        // std::quoted escapes only quotes and backslashes, so line breaks are turned into blanks
        // here.
        std::ranges::replace(layout, '\n', ' ');
        std::ostringstream text;
        text << R"({ "type": "Level", "_randomSeeds": [ 1 ], "_goals": [ [ "match3/goals/Red", 9 ] ],
            "_limitations": [ [ "match3/goals/Moves", 9 ] ], "_levelLayout": )"
             << std::quoted(layout) << " }";
        LoadAsset<Level>("match3/levels/test", text.str());
        // Lets go of the level asset held so far before the new one is loaded under the same path
        // on each call.
        Levels->DisposeLevelAsset();
        Levels->LoadLevelAsset(LevelReference("match3/levels/test"));
        Run(Seconds(0.1f));
        Levels->LoadLevelScene();
        Run(Seconds(1));
    }

    Engine::Ref<LevelSystem> Levels = Find<LevelSystem>("scenes/home");
};

TEST_F(LevelSystemTest, AWinLeadsToTheNextLevel)
{
    EXPECT_EQ(Levels->GetCurrentLevelInfo()->Id, "Garden_0");
    OpenLevel();
    Win();
    // The save already names level 1 while level 0 is still the current one. The current level
    // moves on only on the way home.
    EXPECT_NE(Save().find(R"({"LevelPackName":"Garden","LevelIndex":1})"), std::string::npos) << Save();
    EXPECT_EQ(Levels->GetCurrentLevelInfo()->Index, 0) << "the one that is being played";
    GoHome();
    EXPECT_EQ(Levels->GetCurrentLevelInfo()->Index, 1);
}

TEST_F(LevelSystemTest, TheLastLevelLeadsBackToTheFirst)
{
    const int last = int(Levels->GetCurrentLevelInfo()->Pack->GetLevels().size()) - 1;
    Read("Garden", last);
    // The last level has no next one until it is won; then the save starts over at index 0, from
    // where there is a next level again.
    EXPECT_FALSE(Levels->IsNextLevelAvailable());
    OpenLevel();
    Win();
    EXPECT_NE(Save().find(R"("LevelIndex":0)"), std::string::npos);
    EXPECT_TRUE(Levels->IsNextLevelAvailable());
}

TEST_F(LevelSystemTest, AtHomeTheLastLevelIsNeverOffered)
{
    // Closes what is open, presses the play button and gives the path of the popup that follows.
    const auto press = [this] {
        CloseWishes();
        World->Find<Game::PlayMatch3Button>()->GetObject().Get<Engine::Button>()->Clicked.Raise();
        Run(Seconds(1));
        const auto popup = Find<Core::PopupSystem>("scenes/home")->GetCurrentPopup();
        return popup ? popup->GetObject().GetScene()->GetPath() : "nothing";
    };
    const int last = int(Levels->GetCurrentLevelInfo()->Pack->GetLevels().size()) - 1;
    Read("Garden", last);
    EXPECT_EQ(press(), "popups/no-levels");
    Run(Seconds(2)); // the party begins
    Tap("popups/no-levels", "Home");
    EXPECT_EQ(Levels->GetCurrentLevelInfo()->Index, 0) << "the garden begins again";
    // The level before the last is still offered in the usual way, with a briefing.
    Read("Garden", last - 1);
    EXPECT_EQ(press(), "popups/briefing");
}

TEST_F(LevelSystemTest, WhenAllLevelsAreWonThePartyComesByItselfOnce)
{
    const auto levels = Levels->GetCurrentLevelInfo()->Pack->GetLevels();
    // Points the condition for the party at the last level of the pack, so that the test holds for
    // any number of levels.
    SetField(
        *Engine::AssetStore::Current().Load<Game::ConditionalTutorialLevel>("progression/tutorial/conditions/party"),
        "_levelReference", levels.back());
    const auto isPartyAtHome = [this] {
        GoHome();
        const auto popup = Find<Core::PopupSystem>("scenes/home")->GetCurrentPopup();
        const bool isParty = popup && popup->GetObject().GetScene()->GetPath() == "popups/no-levels";
        // Closes the popup again, so that the next visit home doesn't find the old one.
        CloseWishes();
        return isParty;
    };
    Read("Garden", int(levels.size()) - 2);
    EXPECT_FALSE(isPartyAtHome());
    Read("Garden", int(levels.size()) - 1);
    EXPECT_TRUE(isPartyAtHome());
    // The same place in the saves as before, but the party has been seen and doesn't come again.
    EXPECT_FALSE(isPartyAtHome());
}

TEST_F(LevelSystemTest, SavesThatTheContentDoesNotKnowAreCorrected)
{
    const int last = int(Levels->GetCurrentLevelInfo()->Pack->GetLevels().size()) - 1;
    const struct {
        const char* Pack;
        int Index;
        // An unknown pack loses its index too: "Desert" with 2 leads to Garden_0. In a known pack
        // the index is brought into range, so 99 becomes the last level and -7 the first.
        int Expected;
    } cases[] { { "", -1, 0 }, { "Desert", 2, 0 }, { "Garden", 2, 2 }, { "Garden", 99, last }, { "Garden", -7, 0 } };
    for (const auto& each : cases) {
        Read(each.Pack, each.Index);
        EXPECT_EQ(Levels->GetCurrentLevelInfo()->Id, fmt::format("Garden_{}", each.Expected))
            << each.Pack << each.Index;
    }
}

TEST_F(LevelSystemTest, AnUnknownObjectIsLeftOut)
{
    // Empties the log, so that the counts below cover this level only.
    Log.Take();
    const auto origins = Engine::AssetStore::Current().Load<LevelBuilderOriginsFactory>("match3/origins");
    const auto layout = BoardSketch { std::vector<std::string>(5, ".....") }.ToLayout(*origins);
    // Gives the first object of the grid an id that no origin has. Of the 5 by 5 cells, 24 are
    // then built and the level still opens.
    layout->GetDictionary("GridSystem").GetList("SynchronizableRoots").GetDictionary(0).SetValue("Factory", 99);
    Open(Core::JsonNodeSerializer().Serialize(*layout));
    EXPECT_EQ(Find<GridSystem>("scenes/match3")->GetCells().size(), 24u);
    const auto log = Log.Take();
    // Counts the two messages instead of comparing the whole log, which may hold others.
    EXPECT_EQ(std::ranges::count(log, "OriginsFactory: Was not able to get origin with id - 99"), 1);
    EXPECT_EQ(std::ranges::count(log, "Didn't find origin with id '99' in 'origins'"), 1);
}

TEST_F(LevelSystemTest, FromABrokenLevelThePlayerComesHome)
{
    BoardSketch sketch { { ".....", ".##..", "....." } };
    sketch.Ways.Walls = { ".....", ".|...", "....." }; // beside no cell, so that the blanket isn't built any more
    sketch.Layers.Blankets = { { "Red", 1, { 0, 0, 2, 1 } } };
    const auto origins = Engine::AssetStore::Current().Load<LevelBuilderOriginsFactory>("match3/origins");
    const auto withWall = Core::JsonNodeSerializer().Serialize(*sketch.ToLayout(*origins));
    // A text that breaks off, a number in place of an object, a grid with a size but little else,
    // and a layout that can be read but not built. The list holds plain C strings, which is why
    // withWall is passed through c_str.
    for (const std::string layout :
        { R"({ "GridSystem": )", "7", R"({ "GridSystem": { "width": 65, "height": 3 } })", withWall.c_str() }) {
        Open(layout);
        Run(Seconds(5));
        EXPECT_TRUE(Core::ProjectContext::GetInstance().GetContainer().Resolve<Core::LoadingSystem>()->IsSceneActive(
            "scenes/home"))
            << layout;
        // The reason must have been logged. Taking it also empties the log for the next layout.
        EXPECT_FALSE(Log.Take().empty());
    }
}

}
