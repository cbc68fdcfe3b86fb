#include "engine/graphics/TextLabel.h"
#include "support/GameTest.h"

namespace Morvane::Game {

class CountedItemCountPresenterTest : public GameTest { };

TEST_F(CountedItemCountPresenterTest, ACounterRunsOnlyWhenSomethingChangesBeforeThePlayersEyes)
{
    Run(Seconds(3));
    CloseWishes();
    const auto counter = GetObject("Main/Screen/Counters/Coins/Count").Get<Engine::TextLabel>();
    auto& object = counter->GetObject();
    object.SetActive(false);
    object.SetActive(true);
    EXPECT_EQ(counter->GetText(), "150") << "as it is, at once";

    auto& coins = GetItem("Coins");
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
