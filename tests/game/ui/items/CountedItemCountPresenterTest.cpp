/*
 * Checks that the coin counter runs up to a new number instead of jumping, and starts from 0 when
 * it is switched on again.
 */
#include "engine/graphics/TextLabel.h"
#include "support/GameTest.h"

namespace Morvane::Game {

class CountedItemCountPresenterTest : public GameTest { };

TEST_F(CountedItemCountPresenterTest, ACounterRunsToEachNewNumber)
{
    Run(Seconds(3));
    CloseWishes();
    const auto counter = GetObject("Main/Screen/Counters/Coins/Count").Get<Engine::TextLabel>();
    auto& object = counter->GetObject();
    object.SetActive(false);
    object.SetActive(true);
    Run(Seconds(0.1f));
    EXPECT_LT(std::stoi(counter->GetText()), 150) << "it begins at 0";
    Run(Seconds(2));
    EXPECT_EQ(counter->GetText(), "150");

    auto& coins = GetItem("Coins");
    // The player now owns 251 coins, but 100 of the new ones are released to be shown, so the
    // counter runs towards 250 until ShowCount adds the last one.
    coins.TryReceive(101);
    coins.AddToShownCount(100);
    Run(Seconds(0.2f));
    const int shown = std::stoi(counter->GetText());
    EXPECT_GT(shown, 150);
    EXPECT_LT(shown, 250);
    const auto icon = GetObject("Main/Screen/Counters/Coins/Icon").GetTransform().GetLocalScale();
    EXPECT_NE(icon.X, 1) << "it answers";
    coins.ShowCount();
    EXPECT_GE(std::stoi(counter->GetText()), shown) << "more coins never make it go back";
    Run(Seconds(1));
    EXPECT_EQ(counter->GetText(), "251");
}

}
