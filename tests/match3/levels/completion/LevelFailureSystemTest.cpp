/*
 * Checks what a lost level costs, above all when the game was closed in the middle of it. Each
 * LivesGame is one run of the game, and ending its block and building another on the same folder
 * with a later minute is a restart. Whatever the later run knows of the earlier one comes from
 * that folder.
 */
#include "match3/levels/completion/failure/LevelFailureSystem.h"

#include "core/app/start/GameStatesSystem.h"
#include "core/state/items/ItemSession.h"
#include "core/state/items/LivesInstance.h"
#include "engine/Clock.h"
#include "support/SceneTest.h"
#include "support/TemporaryFolder.h"

#include <gtest/gtest.h>

namespace Morvane::Match3 {

namespace {

    /// One run of a game in which a lost level costs a life, and a life comes back after half an hour.
    class LivesGame : public Core::ItemSession {
    public:
        explicit LivesGame(const std::filesystem::path& folder, int minute)
            : ItemSession(folder)
        {
            // Minutes count from one fixed morning, not from the previous run, so runs at 0 and 10
            // are ten minutes apart.
            Engine::Clock::SetUtcNow(Engine::DateTime(2026, 3, 1, 8, 0, 0, Engine::DateTimeKind::Utc) +
                Engine::TimeSpan::FromMinutes(minute));
            const auto lives =
                AddItem<Core::Lives>("Lives", R"("_startCount": 5, "_maxCount": 5, "_restoreInterval": "0:30:00")");
            const auto price =
                AddAsset<Core::Price>("price", R"({ "type": "Price", "_item": "items/Lives", "_count": 1 })");
            // The price is due at LevelFailed and nowhere else, so an attempt to pay at
            // LevelStarted finds nothing to take.
            Container.Bind(AddAsset<LevelPriceSettings>("prices",
                R"({ "type": "LevelPriceSettings", "_prices": [ { "_price": "price", "_place": "LevelFailed" } ] })"));
            Container.Bind(Root->Add<Core::GameStatesSystem>());
            SetField(Failure, "_defaultFailurePrice", price);
            // Must be attached before Start, because a level left open by the previous run is
            // reported as lost during the start.
            _listening = Failure.LevelFailed.Add([this] { ++Losses; });
            Start();
            Lives = Items.GetInstance<Core::LivesInstance>(lives);
        }

        // Added while the members are initialised, so the component exists before the constructor
        // body sets its field and listens to it.
        LevelFailureSystem& Failure = Root->Add<LevelFailureSystem>();
        // Filled at the end of the constructor, once Start has run.
        Engine::Ref<Core::LivesInstance> Lives;
        int Losses = 0;

    private:
        Engine::Subscription _listening;
    };

    class LevelFailureSystemTest : public testing::Test {
    protected:
        // With a step of zero the frames add no time of their own, so waits can be compared to the
        // exact minute.
        LevelFailureSystemTest() { Engine::Clock::SetFixedStep(0.f); }
        // The clock is shared by the whole process; without this the zero step would reach the
        // tests that follow.
        ~LevelFailureSystemTest() override { Engine::Clock::SetFixedStep({}); }

        // Belongs to the fixture so that it outlives each run inside a test.
        TemporaryFolder Folder;
    };

}

TEST_F(LevelFailureSystemTest, ALevelLeftByClosingTheGameIsLostAtTheNextStart)
{
    {
        LivesGame game(Folder.Path, 0);
        game.Failure.LevelStartedImmediately();
    }
    {
        // The life counts as spent at minute 0, when the level began, so 20 of its 30 minutes are
        // left at minute 10.
        LivesGame game(Folder.Path, 10);
        EXPECT_EQ(game.Losses, 1);
        EXPECT_EQ(game.Lives->GetCount(), 4);
        EXPECT_EQ(game.Lives->GetTimeToRestore(), Engine::TimeSpan::FromMinutes(20)) << "from the start of the level";
    }
    // The loss was settled by the run before, so a further start must not charge for it again.
    LivesGame game(Folder.Path, 11);
    EXPECT_EQ(game.Losses, 0);
    EXPECT_EQ(game.Lives->GetCount(), 4);
}

TEST_F(LevelFailureSystemTest, ClosingTheGameDoesNotBeginARunningWaitAnew)
{
    {
        LivesGame game(Folder.Path, 0);
        game.Lives->TrySpend(1);
    }
    {
        // The first life is due back at minute 30. The level begun at 26 costs a second one, but
        // the wait goes on: at minute 28 two minutes are left, not 28.
        LivesGame game(Folder.Path, 26);
        game.Failure.LevelStartedImmediately();
    }
    LivesGame game(Folder.Path, 28);
    EXPECT_EQ(game.Lives->GetCount(), 3);
    EXPECT_EQ(game.Lives->GetTimeToRestore(), Engine::TimeSpan::FromMinutes(2));
}

TEST_F(LevelFailureSystemTest, OnlyARealPaymentIsReported)
{
    LivesGame game(Folder.Path, 0);
    const Counter payments(game.Failure.LevelPayed);
    game.Failure.TryPayLevelPrice(LevelPriceSettings::PaymentPlace::LevelStarted);
    EXPECT_EQ(payments, 0) << "due when the level is lost";
    // Two attempts more than there are lives: the last two find nothing to take and must not raise
    // LevelPayed.
    for (int i = 0; i < 7; ++i)
        game.Failure.TryPayLevelPrice(LevelPriceSettings::PaymentPlace::LevelFailed);
    EXPECT_EQ(payments, 5);
    EXPECT_EQ(game.GetShownCount(game.Lives->GetItem()), 0);
}

}
