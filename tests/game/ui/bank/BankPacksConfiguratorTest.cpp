/*
 * Gives the configurator packs and room, and reads from a string which packs it presents and in
 * what order. AddPacks gathers the JSON for packs and their views, Configure turns what has been
 * gathered so far into two assets and a configurator, and Show runs it with the test itself as
 * host. Packs therefore have to be added before the configurator is made.
 */
#include "game/ui/bank/BankPacksConfigurator.h"

#include "core/state/items/ProductPack.h"
#include "support/InjectedSceneTest.h"

namespace Morvane::Game {

/// Packs are called by their size and number: B1, M1, S1.
class BankPacksConfiguratorTest : public InjectedSceneTest, public BankPacksConfigurator::IHost {
protected:
    BankPacksConfiguratorTest()
    {
        for (const std::string size : { "Big", "Medium", "Small" })
            LoadAsset("views/" + size,
                R"({ "type": "Template", "object": { "name": "View", "components": [
                { "type": "BankPackSquareProvider", "_packType": ")" +
                    size + R"(" } ] } })");
        // This view has no provider, so nothing tells the size of its pack.
        LoadAsset("views/Unknown", R"({ "type": "Template", "object": { "name": "View" } })");
    }

    void AddPacks(char letter, const std::string& view, int count)
    {
        for (int i = 1; i <= count; ++i) {
            const std::string pack = "packs/" + (letter + std::to_string(i));
            LoadAsset(pack, R"({ "type": "ProductPack" })");
            _packs += (_packs.empty() ? "\"" : ", \"") + pack + "\"";
            _items += (_items.empty() ? "" : ", ") + (R"({ "productPack": ")" + pack + R"(", "prefab": "views/)") +
                view + "\" }";
        }
    }
    std::shared_ptr<BankPacksConfigurator> Configure(int full, int big, int medium, int small)
    {
        // A new number for each call keeps the assets of an earlier configurator apart from these.
        const std::string number = std::to_string(++_configurations);
        LoadAsset("content" + number, R"({ "type": "BankContentConfig", "_packs": [ )" + _packs + " ] }");
        LoadAsset("layout" + number,
            R"({ "type": "BankLayoutConfig", "_fullSquare": )" + std::to_string(full) +
                R"(, "_bigPacksPreferredSquare": )" + std::to_string(big) + R"(, "_mediumPacksPreferredSquare": )" +
                std::to_string(medium) + R"(, "_smallPacksPreferredSquare": )" + std::to_string(small) +
                R"(, "_packsPrefabsItems": [ )" + _items + " ] }");
        auto& store = Engine::AssetStore::Current();
        return Instantiator.InstantiateObject<BankPacksConfigurator>(
            store.Load<BankContentConfig>("content" + number), store.Load<BankLayoutConfig>("layout" + number));
    }
    std::string Show(BankPacksConfigurator& configurator, const BankPacksConfigurator::Views& old = {})
    {
        Shown.clear();
        configurator.CreatePacks(*this, old);
        return Shown;
    }

    std::string Shown;

private:
    Engine::SceneObject& GetParent(BankPacksConfigurator::PackType) override { return _parent; }
    void Present(Core::ProductPack& pack, Engine::SceneObject&) override { Shown += pack.GetName() + " "; }

    Engine::SceneObject& _parent = Load(R"({ "name": "Packs" })");
    std::string _packs;
    std::string _items;
    int _configurations = 0;
};

TEST_F(BankPacksConfiguratorTest, FillsTheRoomFromTheLargestPackDown)
{
    AddPacks('S', "Small", 5);
    AddPacks('M', "Medium", 3);
    AddPacks('B', "Big", 3);
    AddPacks('U', "Unknown", 1);
    // Small packs take 1, medium ones 2 and big ones 4, so five, three and three of them make 23.
    // The pack of unknown size adds nothing, and the room of 0 plays no part.
    EXPECT_EQ(Configure(0, 0, 0, 0)->GetRequiredSquare(), 5 + 6 + 12);

    EXPECT_EQ(Show(*Configure(8, 8, 4, 4)), "B1 B2 ");
    // One big and two medium packs take 8 of 10. The small ones may have 3, but two of them
    // already fill the room.
    EXPECT_EQ(Show(*Configure(10, 4, 4, 3)), "B1 M1 M2 S1 S2 ");
    // B1 takes 4 of 5, so there is still room and B2 comes too. At 8 the room is used up and no
    // small pack follows.
    EXPECT_EQ(Show(*Configure(5, 8, 0, 4)), "B1 B2 ") << "the last one may go past the room";
    EXPECT_EQ(Show(*Configure(100, 100, 100, 100)), "B1 B2 B3 M1 M2 M3 S1 S2 S3 S4 S5 ");
}

TEST_F(BankPacksConfiguratorTest, ViewsStayWithTheirPacks)
{
    AddPacks('B', "Big", 1);
    AddPacks('S', "Small", 2);
    const auto all = Configure(6, 4, 0, 2);
    EXPECT_EQ(Show(*all), "B1 S1 S2 ");
    const auto before = all->GetPacks();

    const auto fewer = Configure(6, 4, 0, 1);
    // S1 uses up the 1 that small packs may have, so the old view of S2 is left without a pack.
    EXPECT_EQ(Show(*fewer, before), "B1 S1 ");
    EXPECT_EQ(fewer->GetPacks().GetAt(0).second, before.GetAt(0).second);
    EXPECT_EQ(fewer->GetPacks().GetAt(1).second, before.GetAt(1).second);
    // The view that is left over is gone after a frame.
    RunFrame();
    EXPECT_FALSE(before.GetAt(2).second) << "nobody would hear its button";
}

}
