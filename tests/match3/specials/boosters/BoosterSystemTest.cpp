/*
 * Checks the rules of the booster systems on a small board without a scene or touches. The
 * constructor binds the services that an item container needs and loads one test item, of which
 * the player has a single piece. `Create` then builds the booster system under test around that
 * item, and the tests call it directly and compare strikes, counts and the board. A listener of
 * `Striking` can hold a strike open; without one it is finished before the call returns.
 */
#include "core/state/items/CountedItemInstance.h"
#include "core/state/items/InstanceContainers.h"
#include "core/state/saves/SaveGroup.h"
#include "core/state/variables/DataVariablesManager.h"
#include "engine/content/AssetStore.h"
#include "match3/board/impact/ImpactType.h"
#include "match3/specials/boosters/BoxGlovesSystem.h"
#include "match3/specials/boosters/GloveSystem.h"
#include "match3/specials/boosters/HammerSystem.h"
#include "support/Board.h"
#include "support/SceneTest.h"

#include <gtest/gtest.h>

namespace Morvane::Match3 {

/// Boosters without any view: whatever they do is done at once.
class BoosterSystemTest : public testing::Test {
protected:
    BoosterSystemTest()
    {
        auto& services = Engine::SceneObject::Create("Services");
        services.SetActive(false);
        Field.Container.Bind(services.Add<Core::SaveGroup>());
        Field.Container.Bind(services.Add<Core::DataVariablesManager>());
        auto& items = services.Add<Core::CountedItemInstanceContainer>();
        // The save group and the variables have to be bound before this call, which takes its
        // dependencies from the container.
        items.InjectDependencies(Field.Container);
        Field.Container.Bind(items);
        // Loaded first because the item below refers to it by the name "shown".
        Engine::AssetStore::Current().LoadText("shown", R"({ "type": "DataVariableAssetInt" })");
        _item = std::dynamic_pointer_cast<Core::CountedItem>(Engine::AssetStore::Current().LoadText("item",
            R"({ "type": "Booster", "_id": "Tool", "_startCount": 1, "_maxCount": 9, "_countVariableAsset": "shown" })"));
        Field.Settle();
    }

    template <class T>
    T& Create()
    {
        // This object serves only as a template and is gone when the method returns. The fields
        // are set before it is instantiated, so that the returned copy carries them.
        Engine::SceneObject booster("Booster");
        auto& system = static_cast<BaseBoosterSystem&>(booster.Add<T>());
        SetField(static_cast<T&>(system), "_inventoryItem", _item);
        SetField(static_cast<T&>(system), "_impactType", Field.Hit);
        return *Field.Instantiator.Instantiate(booster).Get<T>();
    }
    Core::CountedItemInstance& GetItem()
    {
        return *Field.Container.Resolve<Core::CountedItemInstanceContainer>()->GetInstance(_item);
    }

    Board Field { R"(
        R G B Y P
        G B # P R
        B Y P R G
        Y P R G B
        P R G B Y
    )" };

private:
    Engine::AssetRef<Core::CountedItem> _item;
};

TEST_F(BoosterSystemTest, BoxGlovesStrikeTheCellThenItsFourLinesOverHoles)
{
    auto& gloves = Create<BoxGlovesSystem>();
    std::string struck;
    const auto striking = gloves.Striking.Add([&](CellComponent& cell, Core::Hold&) {
        struck += std::to_string(cell.GetGridPosition().X) + std::to_string(cell.GetGridPosition().Y) + " ";
    });
    const Counter completed(gloves.StrikeCompleted);
    EXPECT_TRUE(gloves.SetTarget(Field.At(2, 2)));
    // The order is the target, then up, down, left and right, each line from the inside out. The
    // hole at (2, 3) is left out, but the line goes on to (2, 4), which makes eight cells.
    EXPECT_EQ(struck, "22 24 21 20 12 02 32 42 ");
    EXPECT_EQ(completed, 8);
    EXPECT_EQ(GetItem().GetCount(), 0) << "one for all cells";
    EXPECT_EQ(GetItem().GetShownCount(), 0);
}

TEST_F(BoosterSystemTest, AStrikeWaitsForItsView)
{
    auto& hammer = Create<HammerSystem>();
    Core::Hold strike;
    // Keeping the lock leaves the strike unfinished: the chip stays, another target is refused,
    // and the item is spent only on release.
    const auto striking = hammer.Striking.Add([&](CellComponent&, Core::Hold& hold) { strike = hold.Lock(); });
    EXPECT_TRUE(hammer.SetTarget(Field.At(0, 0)));
    EXPECT_FALSE(Field.At(0, 0).IsEmpty());
    EXPECT_FALSE(hammer.SetTarget(Field.At(1, 0))) << "the board is not at rest meanwhile";
    EXPECT_EQ(GetItem().GetCount(), 1);
    strike.Release();
    EXPECT_EQ(GetItem().GetCount(), 0);
}

TEST_F(BoosterSystemTest, WithoutAnItemNothingIsStruck)
{
    auto& gloves = Create<BoxGlovesSystem>();
    // Uses up the single item, so the strike must fail with a log message and leave the board as
    // it was.
    GetItem().TrySpend(1);
    const std::string board = Field.Show();
    EXPECT_FALSE(gloves.SetTarget(Field.At(0, 0)));
    EXPECT_EQ(
        Field.Log.Take(), std::vector<std::string> { "Booster system can't strike due to lack of booster items" });
    EXPECT_EQ(Field.Show(), board);
}

TEST_F(BoosterSystemTest, ARefusedGloveSwapCostsNothing)
{
    auto& glove = Create<GloveSystem>();
    glove.SwapChips(Field.At(0, 0), Direction::Left);
    EXPECT_EQ(GetItem().GetCount(), 1) << "beyond the edge";
    glove.SwapChips(Field.At(0, 0), Direction::Right);
    EXPECT_EQ(GetItem().GetCount(), 0);
    EXPECT_EQ(GetItem().GetShownCount(), 0);
    // The bottom row starts with P R, so after the swap to the right the corner holds R.
    EXPECT_EQ(Field.ChipAt(0, 0).GetObject().GetName(), "R");
}

}
