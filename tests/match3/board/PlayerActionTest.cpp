/*
 * Checks how possible moves are collected, weighed, sorted and hinted to the player. The fixture
 * binds simple rules in place of the real matching and weighing, and the provider then offers its
 * moves through the collector. RowProbe tries each exchange on its own copy of the chips, and
 * Rules turns the matches found into a weight. The hint test runs the same path to its end and
 * reads the outcome from the triggers of the chip views.
 */
#include "engine/input/Pointers.h"
#include "match3/board/actions/AutoHintSystem.h"
#include "match3/board/actions/ChipMovePlayerAction.h"
#include "match3/board/actions/ChipMovePlayerActionProvider.h"
#include "match3/board/actions/IMovePointer.h"
#include "match3/board/actions/PlayerActionCollector.h"
#include "match3/rules/IMatchProbe.h"
#include "match3/rules/IMoveWeights.h"
#include "support/Board.h"
#include "support/ChipView.h"

#include <gtest/gtest.h>

#include <cmath>
#include <limits>

namespace Morvane::Match3 {

namespace {

    /// Three of a kind in a row match.
    class RowProbe final : public IMatchProbe {
    public:
        // Copies which chip stands where. The probe exchanges entries of this map only, so trying
        // a move never touches the grid. It also means that a probe doesn't see later changes of
        // the board.
        explicit RowProbe(const GridSystem& grid)
        {
            for (const auto& cell : grid.GetCells())
                _chips[Key(cell->GetGridPosition())] = cell->GetChip();
        }

        bool HasMatches() const override { return false; }
        SwapMatches FindMatches(Engine::Vector2Int first, Engine::Vector2Int second) override
        {
            // Exchanges the two entries, looks for a run through both positions, and exchanges
            // them back, so that one probe can try many moves in turn.
            std::swap(_chips[Key(first)], _chips[Key(second)]);
            SwapMatches matches { FindMatch(first), FindMatch(second) };
            std::swap(_chips[Key(first)], _chips[Key(second)]);
            return matches;
        }

    private:
        MatchPositions FindMatch(Engine::Vector2Int position)
        {
            // Walks left to the start of the run and then collects to the right, so the position
            // may lie anywhere within its run. Columns are not looked at.
            auto from = position;
            while (GetColour({ from.X - 1, from.Y }) == GetColour(position))
                --from.X;
            MatchPositions match;
            for (auto next = from; GetColour(next) == GetColour(position); ++next.X)
                match.push_back(next);
            // Runs of one or two chips count as no match and add nothing to the weight.
            return match.size() < 3 ? MatchPositions() : match;
        }
        static std::pair<int, int> Key(Engine::Vector2Int position) { return { position.X, position.Y }; }
        std::string GetColour(Engine::Vector2Int position)
        {
            // Looking up a position beyond the edge adds an entry without a chip, so a run can be
            // followed past the border without asking the grid for its size.
            const auto chip = _chips[Key(position)];
            return chip ? chip->GetObject().GetName() : "";
        }

        std::map<std::pair<int, int>, Engine::Ref<ChipComponent>> _chips;
    };

    /// Matching moves weigh as many chips as they match.
    class Rules final : public Engine::Object, public IMatchProbeSource, public IMoveWeights, public IMovePointer {
    public:
        explicit Rules(const GridSystem& grid)
            : _grid(grid)
        {
        }

        std::unique_ptr<IMatchProbe> CreateProbe() override { return std::make_unique<RowProbe>(_grid); }
        float CalculateMatchingMove(Engine::Ref<ChipComponent>, Engine::Ref<ChipComponent>,
            const MatchPositions& sourceMatch, const MatchPositions& targetMatch) override
        {
            // For the exchange of (2,1) and (2,2), the blue row gives 4 and the single green chip
            // gives none, so the move weighs 4.
            return float(sourceMatch.size() + targetMatch.size());
        }
        float CalculateCombinationMove(Engine::Ref<ChipComponent>, Engine::Ref<ChipComponent>) override { return 0; }
        float CalculateActivationMove(ChipActivator&) override { return 0; }
        bool PointAt(const PlayerAction&, const PlayerHint&) override { return false; }
        void StopAnimation() override { }

    private:
        const GridSystem& _grid;
    };

    class FixedAction final : public PlayerAction {
    public:
        explicit FixedAction(float weight)
            : _weight(weight)
        {
        }
        void Execute() override { }

    private:
        float CalculateWeight() override { return _weight; }
        float _weight;
    };

}

class PlayerActionTest : public testing::Test {
protected:
    PlayerActionTest()
    {
        // The bindings have to stand before the provider is instantiated, because it finds its
        // services in the container.
        Field.Container.Bind<IMatchProbeSource>(_rules);
        Field.Container.Bind<IMoveWeights>(_rules);
        Field.Container.Bind<IMovePointer>(_rules);
        Field.Container.Bind(Collector);
        Field.Instantiator.InstantiateComponentOnNewGameObject<ChipMovePlayerActionProvider>();
        Field.Settle();
    }

    // The bottom row has Y = 0, so the line B B G B has Y = 1. No row holds three of a kind yet.
    Board Field { R"(
        R R B R
        B B G B
        G Y R B
    )",
        1 };
    PlayerActionCollector Collector;

private:
    // Takes the grid of Field, and so must be declared after it.
    Rules _rules { *Field.Grid };
};

TEST_F(PlayerActionTest, EveryMoveThatMatchesIsFoundOnce)
{
    const auto before = Field.Show();
    std::vector<std::string> found;
    for (const auto& action : Collector.CollectPlayerActions()) {
        const auto& move = dynamic_cast<const ChipMovePlayerAction&>(*action);
        const auto from = move.Source->GetGridPosition();
        const auto to = move.Target->GetGridPosition();
        // Writes a move as source, target and weight: "21-22 4" goes from X 2, Y 1 to X 2, Y 2 and
        // matches four chips.
        found.push_back(std::to_string(from.X) + std::to_string(from.Y) + "-" + std::to_string(to.X) +
            std::to_string(to.Y) + " " + std::to_string(int(action->GetWeight())));
    }
    // Moving G right gives B B B G, moving it up gives B B B B, and exchanging the upper B with
    // the R beside it gives R R R B. No exchange is listed a second time in the opposite
    // direction.
    EXPECT_EQ(found, (std::vector<std::string> { "21-31 3", "21-22 4", "22-32 3" }));
    EXPECT_EQ(Field.Show(), before);
    EXPECT_TRUE(Collector.HasPlayerActions(*Field.Container.Resolve<IMatchProbeSource>()->CreateProbe()));
    // The only provider here offers moves of chips, so asking for activations finds nothing.
    EXPECT_TRUE(Collector.CollectPlayerActions(PlayerActionKind::Activation).empty());
}

TEST_F(PlayerActionTest, MissingActionsComeLastAndNoNumbersBeforeThem)
{
    FixedAction light(1);
    FixedAction heavy(2);
    // Any comparison with this value is false. A bare "greater than" would treat it as equal to
    // both 1 and 2, which are not equal to each other, and sorting needs a consistent order.
    // IsHeavier must therefore give such weights a place of their own.
    FixedAction none(std::numeric_limits<float>::quiet_NaN());
    std::vector<PlayerAction*> actions { nullptr, &none, &light, &heavy };
    std::ranges::stable_sort(actions, IsHeavier);
    EXPECT_EQ(actions, (std::vector<PlayerAction*> { &heavy, &light, &none, nullptr }));
}

TEST_F(PlayerActionTest, TheHeaviestMoveIsHintedAfterAWhile)
{
    const Core::GameControlRef activity = std::make_shared<Core::GameControl>();
    const auto play = std::make_shared<Core::GameControlsMode>();
    // Hints depend on this control. It is unlocked only while the mode is enabled, so holding or
    // releasing "playing" decides whether hints may come.
    SetField(*play, "_controls", Core::GameControlsMap { { activity, Core::GameControl::State::Unlocked } });
    auto playing = Field.Controls->EnableMode(play);

    // The fields are set on a template, so that the hint system already has its delay and control
    // when it is instantiated.
    Engine::SceneObject hintTemplate("Hint");
    auto& settings = hintTemplate.Add<AutoHintSystem>();
    SetField(settings, "_activityControl", activity);
    SetField(settings, "_startDelay", 0.5f);
    // These names are the triggers that the checks below read from the chip views.
    SetField(settings, "_chipAnimInfo", ChipAnimationInfo { "Exit", "Idle", "Left", "Top", "Right", "Bottom", "Tap" });
    const auto hint = Field.Instantiator.Instantiate(hintTemplate).Get<AutoHintSystem>();
    const auto getTriggers = [&](int x, int y) {
        return dynamic_cast<ChipView&>(*Field.ChipAt(x, y).GetPresenter()).Triggers;
    };
    // Stirs the board, so that it settles again with the hint system present and the waiting
    // begins.
    Field.At(0, 0).Processes.Begin(Field.Busy);
    Field.At(0, 0).Processes.End(Field.Busy);
    Field.Run(10);
    EXPECT_FALSE(hint->IsShowing());
    Field.Run(30);
    EXPECT_TRUE(hint->IsShowing());
    // The move of weight 4 wins over the two of weight 3. Blue goes down, the blue chips of the
    // row below get Idle, and the green chip that makes way gets no trigger.
    EXPECT_EQ(getTriggers(2, 2), "Bottom ") << "the upper blue one closes the row of four";
    EXPECT_EQ(getTriggers(0, 1), "Idle ");
    EXPECT_EQ(getTriggers(2, 1), "");

    // A press takes the hint back and starts the delay anew; after it, the same move is shown
    // again.
    Engine::World::Current().GetSystem<Engine::Pointers>().Press(0, {});
    Field.Run(10);
    EXPECT_EQ(getTriggers(2, 2), "Bottom Exit ") << "it answers the player";
    Field.Run(30);
    EXPECT_EQ(getTriggers(2, 2), "Bottom Exit Bottom ");
    EXPECT_EQ(getTriggers(0, 1), "Idle Exit Idle ");

    // An unsettled board ends the hint at once, without a frame in between.
    Field.At(0, 0).Processes.Begin(Field.Busy);
    EXPECT_EQ(getTriggers(2, 2), "Bottom Exit Bottom Exit ");
    EXPECT_FALSE(hint->IsShowing());
    Field.At(0, 0).Processes.End(Field.Busy);
    Field.Run(40);
    EXPECT_TRUE(hint->IsShowing());
    playing.Release();
    EXPECT_FALSE(hint->IsShowing());
    // The board has not changed here, so enabling the mode must by itself be enough to start the
    // delay again.
    playing = Field.Controls->EnableMode(play);
    Field.Run(40);
    EXPECT_TRUE(hint->IsShowing()) << "the player may move again, and has not done so";
}

}
