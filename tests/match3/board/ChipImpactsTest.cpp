/*
 * Checks how an impact passes through a chip and the chip nested in it. The outer chip asks its
 * controllers in order of priority, loses health and tells its listeners, and what it leaves goes
 * on to the nested one. HoldingController keeps an impact open and ImpactDiary writes down what
 * the chip tells, so tests can see both the order and the moment of each step. The forecast is
 * checked against the same stack without performing anything.
 */
#include "match3/board/BoardOrders.h"
#include "match3/board/chip/BlockReason.h"
#include "match3/board/chip/ChipContainerComponent.h"
#include "match3/board/chip/ChipStatusController.h"
#include "match3/board/chip/HealthController.h"
#include "match3/board/impact/ImpactForecast.h"
#include "match3/board/impact/ImpactSystem.h"
#include "match3/board/impact/ImpactType.h"
#include "support/Board.h"

#include <gtest/gtest.h>

namespace Morvane::Match3 {

namespace {

    /// Holds the end of each impact until it is told to let go, as a view does.
    class HoldingController final : public Engine::Object, public IImpactController {
    public:
        explicit HoldingController(int priority, Answer answer = Answer::Continue)
            : _priority { { "Test", priority } }
            , _answer(answer)
        {
        }

        const ImpactPriority& GetPriority() const override { return _priority; }
        Answer OnImpact(ChipComponent&, const ImpactTypeRef&, Core::Hold& impactEnd) override
        {
            ++Impacts;
            // The impact goes on until this lock is released, even after OnImpact has returned.
            End = impactEnd.Lock();
            return _answer;
        }
        void Cancel() override { }
        void ForceDestroy() override { }

        int Impacts = 0;
        Core::Hold End;

    private:
        ImpactPriority _priority;
        Answer _answer;
    };

    /// Notes what a chip tells, in order.
    class ImpactDiary {
    public:
        // The handlers keep a pointer to this diary, so it has to stay where it was made while
        // they are subscribed.
        explicit ImpactDiary(ChipComponent& chip)
        {
            _subscriptions.push_back(
                chip.Impacts.Impacting.Add([this](ChipComponent&, const ImpactTypeRef&, int value, int received) {
                    Text += "impacting " + std::to_string(value) + " " + std::to_string(received) + ", ";
                }));
            const auto note = [this](std::string word) {
                // The word is copied into the handler, because the parameter is gone when the chip
                // calls it.
                return [this, word](ChipComponent&, const ImpactTypeRef&) { Text += word + ", "; };
            };
            _subscriptions.push_back(chip.Impacts.Rejected.Add(note("rejected")));
            _subscriptions.push_back(chip.Impacts.Impacted.Add(note("impacted")));
            _subscriptions.push_back(chip.Impacts.Consumed.Add(note("consumed")));
        }

        std::string Text;

    private:
        std::vector<Engine::Subscription> _subscriptions;
    };

}

TEST(ChipHealthTest, AbsorbsWhatItCanAndTheRestGoesOn)
{
    // The diary gives what was offered and what the chip took, and the nested chip loses the
    // difference. In the last case 3 - 1 = 2 brings it from 5 to 3, in the others 2 - 1 = 1 brings
    // it to 4. The outer chip takes 1 each time, even with 3 health.
    const struct {
        int Health;
        int Value;
        int HealthLeft;
        std::string Diary;
        int NestedHealthLeft;
    } cases[] {
        { 3, -1, 2, "impacting 2 1, impacted, ", 4 },
        { 1, -1, 0, "impacting 2 1, impacted, consumed, ", 4 },
        { 1, -3, 0, "impacting 3 1, impacted, consumed, ", 3 },
    };
    for (const auto& each : cases) {
        Board board("O");
        auto& chip = board.ChipAt(0, 0);
        chip.GetHealthController().SetValue(each.Health);
        auto& nested = board.CreateChip('R');
        // Enough health to survive every case, so that the loss can be read from what is left.
        nested.GetHealthController().SetValue(5);
        // The cell is occupied, so the new chip ends up inside the one that is there.
        board.At(0, 0).InsertChip(nested, GenerationSource::Instantiation);
        ImpactDiary diary(chip);

        board.Impacts->ScheduleImpact(board.At(0, 0), each.Value, board.Hit)->Perform();
        EXPECT_EQ(chip.Impacts.GetHealth(), each.HealthLeft);
        EXPECT_EQ(diary.Text, each.Diary);
        EXPECT_EQ(nested.Impacts.GetHealth(), each.NestedHealthLeft) << "hit once, by what the chip around it left";
    }
}

class ChipImpactsTest : public testing::Test {
protected:
    void Perform(int value) { Field.Impacts->ScheduleImpact(Field.At(0, 0), value, Field.Hit)->Perform(); }

    Board Field { "O" };
};

TEST_F(ChipImpactsTest, TheNestedChipTakesThePlaceOfTheConsumedOne)
{
    auto& outer = Field.ChipAt(0, 0);
    auto& nested = Field.CreateChip('R');
    nested.GetHealthController().SetValue(2);
    Field.At(0, 0).InsertChip(nested, GenerationSource::Instantiation);
    // A nested chip knows its cell, but isn't held by it directly until the outer chip is gone.
    EXPECT_EQ(nested.GetCell(), &Field.At(0, 0));
    EXPECT_EQ(nested.GetContainerCell(), nullptr);

    outer.Impacts.ScheduleConsumption(Field.Hit)->Perform();
    // The nested chip has moved up as soon as Perform returns, before the board runs on.
    EXPECT_EQ(Field.At(0, 0).GetChip(), &nested);
    EXPECT_EQ(nested.GetContainerCell(), &Field.At(0, 0));
    Field.Run();
    EXPECT_EQ(Field.Show(), "R\n");
}

TEST_F(ChipImpactsTest, AnImpactLastsUntilEverybodyHasLetGo)
{
    auto& chip = Field.ChipAt(0, 0);
    // With 2 health the chip outlives the first hit, so the diary ends with "impacted" and not
    // with "consumed".
    chip.GetHealthController().SetValue(2);
    HoldingController view(40);
    chip.Impacts.AddController(view);
    ImpactDiary diary(chip);

    Perform(-1);
    EXPECT_FALSE(Field.At(0, 0).IsStable());
    // The view still holds the first impact, so this one is turned away rather than queued.
    Perform(-1);
    EXPECT_EQ(diary.Text, "impacting 2 1, rejected, ") << "one at a time";
    view.End.Release();
    EXPECT_TRUE(Field.At(0, 0).IsStable());
    EXPECT_EQ(diary.Text, "impacting 2 1, rejected, impacted, ");
}

TEST_F(ChipImpactsTest, ControllersAreAskedFromTheHighestPriorityDown)
{
    auto& chip = Field.ChipAt(0, 0);
    HoldingController view(40);
    HoldingController special(80, IImpactController::Answer::Exclusive);
    chip.Impacts.AddController(view);
    // Added last but asked first, as 80 is above 40. Its exclusive answer keeps the view from
    // being asked.
    chip.Impacts.AddController(special);

    Perform(-1);
    EXPECT_EQ(special.Impacts, 1);
    EXPECT_EQ(view.Impacts, 0);
    // An exclusive controller can pass the impact on later: this goes to those after it, with the
    // hold it has kept.
    EXPECT_TRUE(chip.Impacts.TryExecuteNextControllers(special, Field.Hit, special.End));
    EXPECT_EQ(view.Impacts, 1);
}

TEST_F(ChipImpactsTest, ABlockedChipRefusesWhatTheNestedOneStillTakes)
{
    auto& outer = Field.ChipAt(0, 0);
    auto& nested = Field.CreateChip('R');
    nested.GetHealthController().SetValue(3);
    Field.At(0, 0).InsertChip(nested, GenerationSource::Instantiation);
    // The block concerns the outer chip only. The full hit of 1 goes on to the nested chip, from 3
    // to 2.
    outer.GetStatus().HandleBlock(BlockStatus::Blocked, std::make_shared<BlockReason>());
    ImpactDiary diary(outer);

    Perform(-1);
    EXPECT_EQ(diary.Text, "rejected, ");
    EXPECT_EQ(nested.Impacts.GetHealth(), 2);
}

TEST_F(ChipImpactsTest, TheForecastFollowsTheStack)
{
    auto& outer = Field.ChipAt(0, 0);
    auto& nested = Field.CreateChip('R');
    Field.At(0, 0).InsertChip(nested, GenerationSource::Instantiation);
    // One entry for each chip that the waiting impacts reach, where depth 0 is the outer chip.
    const auto describe = [&] {
        std::string text;
        ForecastScheduledImpacts(Field.At(0, 0), [&](const ChipImpactInfo& info) {
            text += std::to_string(info.Depth) + ": " + std::to_string(info.ImpactValue) + " leaves " +
                std::to_string(info.Health) + ", ";
        });
        return text;
    };

    // Each chip has 1 health, so the outer one uses up 1 of the 2 and the rest is just enough for
    // the nested one.
    const auto strong = Field.Impacts->ScheduleImpact(Field.At(0, 0), -2, Field.Hit);
    EXPECT_EQ(describe(), "0: -2 leaves 0, 1: -1 leaves 0, ");
    EXPECT_TRUE(nested.Impacts.WillBeConsumed());
    // A waiting impact counts in the forecast, so it has to go before the next case.
    strong->Cancel();

    // With 2 health the first hit leaves 1 and nothing reaches the nested chip. The second hit,
    // added to the waiting one, would consume it.
    outer.GetHealthController().SetValue(2);
    const auto first = Field.Impacts->ScheduleImpact(Field.At(0, 0), -1, Field.Hit);
    EXPECT_EQ(describe(), "0: -1 leaves 1, ");
    EXPECT_FALSE(outer.Impacts.WillBeConsumed());
    const auto second = Field.Impacts->ScheduleImpact(Field.At(0, 0), -1, Field.Hit);
    EXPECT_TRUE(outer.Impacts.WillBeConsumed());
}

}
