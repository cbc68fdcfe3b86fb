/*
 * Covers how the game starts and knows where it is: reading options from the command line,
 * choosing the handler for the wanted mode, and telling the current state from the scenes that are
 * loaded. The parser is tested on plain text. The execution system gets a fresh world for each
 * start and is judged by its last log line. The state tests load scenes with one agent each and
 * write the events they hear into a diary.
 */
#include "core/app/start/GameExecutionSystem.h"
#include "core/app/start/GameStatesSystem.h"
#include "support/InjectedSceneTest.h"

namespace Morvane::Core {

TEST(ExecutionArgumentsTest, ReadsOptionsAsTheyAreWritten)
{
    const auto show = [](const char* text) {
        std::string shown;
        for (const auto& [name, value] : ParseArguments(text))
            shown += name + ":" + value + " ";
        return shown;
    };
    EXPECT_EQ(show("game -executionMode=Match3Bot"), "executionMode:Match3Bot ");
    // A value ends at the first space, even within quotes, so "x y" gives x. A slash begins an
    // option as a dash does, and a missing value is empty.
    EXPECT_EQ(show("-a=1 -b=\"x y\" /c -d="), "a:1 b:x c: d: ");
    EXPECT_EQ(show("--long=1 -x"), "x: ");
    // A path is read as an option too: data becomes the name, and the rest up to the space is
    // dropped.
    EXPECT_EQ(show("/data/local -v=2"), "data: v:2 ");
    // Only the first equals sign divides name from value. That q comes before n shows that the
    // options keep their written order.
    EXPECT_EQ(show("-a=b=c -q=\"quoted\" -n value"), "a:b=c q:quoted n: ");
    EXPECT_THROW(ParseArguments("-a=1 -a=2"), Engine::ArgumentError);
}

/// Serves the bot mode when the test lets it.
class BotHandler final : public Engine::Object, public IGameExecutionHandler {
public:
    std::string GetDebugName() const override { return "Bot"; }
    GameExecutionArgument GetExecutionArgument() const override { return GameExecutionArgument::Match3Bot; }
    bool CanBeHandled() const override { return IsReady; }
    void Handle(const ExecutionArguments&) override { ++Starts; }

    bool IsReady = true;
    int Starts = 0;
};

TEST(GameExecutionSystemTest, StartsTheWantedModeOrElseTheDefaultOne)
{
    const auto start = [](const std::string& arguments, BotHandler& bot) {
        // Made before the world, so it also catches what is logged while that is set up.
        LogWatch log;
        Engine::World world;
        // The arguments are static and outlive this world, so they are set before the system is
        // created and cleared after the frame.
        GameExecutionSystem::ProgramArguments = arguments;
        auto& system = Engine::SceneObject::Create("Entry").Add<GameExecutionSystem>();
        system.Register(bot);
        world.Frame();
        GameExecutionSystem::ProgramArguments.clear();
        return log.Take().back();
    };
    const std::string byDefault = "GameExecutionSystem: Do execution by Default executive";
    BotHandler bot;
    EXPECT_EQ(start("-executionMode=Match3Bot", bot), "GameExecutionSystem: Do execution by 'Bot' executive");
    EXPECT_EQ(bot.Starts, 1);
    // These end at the default for different reasons: no wish, a mode in the wrong case, the
    // default by name, and a repeated option, which the parser refuses with an exception.
    for (const char* arguments : { "", "-executionMode=match3bot", "-executionMode=Default", "-a -a" })
        EXPECT_EQ(start(arguments, bot), byDefault) << arguments;
    // The mode is asked for correctly now, but its handler declines, so the system falls back and
    // Starts stays at 1.
    bot.IsReady = false;
    EXPECT_EQ(start("-executionMode=Match3Bot", bot), byDefault);
    EXPECT_EQ(bot.Starts, 1);
}

class GameStatesTest : public InjectedSceneTest {
protected:
    GameStatesTest()
    {
        Provide<GameStatesSystem>();
        Load(R"({ "name": "System", "components": [ { "type": "GameStatesSystem" } ] })");
    }
    // Loads a scene object whose agent stands for the given state; disposing of the returned
    // object takes the agent away again.
    Engine::SceneObject& Enter(const std::string& state)
    {
        return Load(R"({ "components": [ { "type": "GameStatesAgent", "_state": ")" + state + R"(" } ] })");
    }
};

TEST_F(GameStatesTest, TheLatestSceneThatIsStillThereGivesTheState)
{
    using enum GameStatesSystem::States;
    const auto system = Container.Resolve<GameStatesSystem>();
    std::string diary;
    const auto note = [&](const char* text) {
        return Engine::Handler<GameStatesAgent&>([&diary, text](GameStatesAgent&) { diary += text; });
    };
    // The handlers are added for Match3 alone, so the coming and going of Location leaves nothing
    // in the diary.
    system->Loaded.Add(Match3, note("loaded "));
    system->Activated.Add(Match3, note("activated "));
    system->UnLoaded.Add(Match3, note("unloaded "));

    EXPECT_FALSE(system->GetCurrentState());
    auto& home = Enter("Location");
    auto& level = Enter("Match3");
    EXPECT_EQ(system->GetCurrentState(), Match3);
    // The older scene goes first. The state belongs to the later one and stays; once that has gone
    // too, there is no state.
    Instantiator.DisposeGameObject(home);
    EXPECT_EQ(system->GetCurrentState(), Match3);
    Instantiator.DisposeGameObject(level);
    EXPECT_FALSE(system->GetCurrentState());
    EXPECT_EQ(diary, "loaded activated unloaded ");
}

}
