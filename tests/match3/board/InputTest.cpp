/*
 * Drives player input by raising the events of cell views, without a real pointer, and reads the
 * result from the board's picture or the selected cell. Swipe and Tap stand in for the gestures;
 * the input under test is created through the board's instantiator and reacts to them. The last
 * test runs the command queue by itself.
 */
#include "match3/board/cell/ICellPresenter.h"
#include "match3/board/input/ChipSelectionPresenter.h"
#include "match3/board/input/CommandExecutionQueue.h"
#include "match3/board/input/SwipeInput.h"
#include "match3/board/input/TapAndTapInput.h"
#include "support/Board.h"

#include <gtest/gtest.h>

namespace Morvane::Match3 {

class InputTest : public testing::Test {
protected:
    // The board is at rest before any input, so a later change in the picture comes from the
    // input.
    void SetUp() override { Field.Settle(); }

    void Swipe(int x, int y, Engine::Vector2 way)
    {
        auto& view = *Field.At(x, y).GetPresenter();
        view.CellSwiped.Raise(view, way);
    }
    void Tap(int x, int y) { Field.At(x, y).GetPresenter()->CellTapped.Raise(Field.At(x, y)); }

    Board Field { R"(
        R G .
        B Y P
        # R #
    )" };
};

TEST_F(InputTest, ASwipeMovesTheChipItBeginsOn)
{
    Field.Instantiator.InstantiateComponentOnNewGameObject<SwipeInput>();
    // (2, 2) is an empty cell, so even a clear swipe to the left has no chip to take.
    Swipe(2, 2, { -1, 0 });
    EXPECT_EQ(Field.Show(), "RG.\nBYP\n#R#\n") << "nothing to move";
    Swipe(0, 1, { 1, 1 });
    EXPECT_EQ(Field.Show(), "RG.\nBYP\n#R#\n") << "between two axes";
    // The larger part decides: 9 across against 2 up means right, so blue and yellow change
    // places.
    Swipe(0, 1, { 9, 2 });
    EXPECT_EQ(Field.Show(), "RG.\nYBP\n#R#\n");
}

TEST_F(InputTest, TwoTapsMoveAChip)
{
    Engine::SceneObject inputTemplate("Input");
    auto& marker = Engine::SceneObject::Create("Marker").Add<ChipSelectionPresenter>();
    // The marker is set on the template before it is copied, so that the input made from it
    // already has one.
    SetField(inputTemplate.Add<TapAndTapInput>(), "_selectionPresenter", Engine::Ref(marker));
    const auto input = Field.Instantiator.Instantiate(inputTemplate).Get<TapAndTapInput>();
    EXPECT_FALSE(marker.GetObject().IsActive());

    Tap(0, 1);
    EXPECT_EQ(input->GetSelectedCell(), &Field.At(0, 1));
    EXPECT_TRUE(marker.GetObject().IsActive());
    // (2, 1) is two cells from (0, 1), so no move can come of it. The next tap lies beside (2, 1),
    // and purple and yellow change places.
    Tap(2, 1);
    EXPECT_EQ(input->GetSelectedCell(), &Field.At(2, 1)) << "no neighbour: selected in its place";
    Tap(1, 1);
    EXPECT_EQ(input->GetSelectedCell(), nullptr);
    EXPECT_EQ(Field.Show(), "RG.\nBPY\n#R#\n");
}

TEST_F(InputTest, TheSelectionEndsWhenItsChipIsHit)
{
    Engine::SceneObject inputTemplate("Input");
    auto& marker = Engine::SceneObject::Create("Marker").Add<ChipSelectionPresenter>();
    SetField(inputTemplate.Add<TapAndTapInput>(), "_selectionPresenter", Engine::Ref(marker));
    const auto input = Field.Instantiator.Instantiate(inputTemplate).Get<TapAndTapInput>();

    auto& left = Field.ChipAt(0, 1);
    Tap(0, 1);
    Tap(2, 1);
    // Blue lost the selection to purple with the second tap, so a hit on it must leave purple
    // selected.
    left.Impacts.Impacted.Raise(left, Field.Hit);
    EXPECT_EQ(input->GetSelectedCell(), &Field.At(2, 1)) << "a chip that was selected before does not count";
    // This hit takes the full way through consumption instead of raising the event by hand.
    Field.ChipAt(2, 1).Impacts.ScheduleConsumption(Field.Hit)->Perform();
    EXPECT_EQ(input->GetSelectedCell(), nullptr);
}

TEST_F(InputTest, CommandsRunInTheirOrderWhateverOneOfThemDoes)
{
    class Command final : public ICommand {
    public:
        explicit Command(std::function<void()> action)
            : _action(std::move(action))
        {
        }
        Engine::Routine Execute() override
        {
            // Each command waits a frame before it acts, so commands run side by side would show
            // up in the diary at the wrong time.
            co_await Engine::NextFrame();
            _action();
        }

    private:
        std::function<void()> _action;
    };
    const auto queue = Field.Container.Resolve<CommandExecutionQueue>();
    std::string diary;
    // The broken command stands first, so the other two can run only if the queue survives its
    // error.
    queue->ExecuteCommand(std::make_shared<Command>([] { throw Engine::InvalidOperationError("broken"); }));
    queue->ExecuteCommand(std::make_shared<Command>([&] { diary += "second "; }));
    queue->ExecuteCommand(std::make_shared<Command>([&] { diary += "third "; }));
    Field.Run(2);
    // Two frames are enough for the broken command and the second one, but the third must not have
    // acted yet.
    EXPECT_EQ(diary, "second ");
    Field.Run(2);
    EXPECT_EQ(diary, "second third ");
    EXPECT_TRUE(queue->IsIdle());
    EXPECT_EQ(Field.Log.Take(), std::vector<std::string> { "broken" });
}

}
