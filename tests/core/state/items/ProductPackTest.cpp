/*
 * Follows the purchase of a pack from the payment to the rewards. The fixture records the events
 * of price, pack, rewards and items as words in one story, so the tests can compare their exact
 * order and not just the final counts. Receiving may be held up by a listener, and the tests check
 * what then waits, what goes on and what a save does about it. The later tests cover rewards that
 * fill up an item, rewards kept in a save, and the words for purchase decisions.
 */
#include "core/state/items/ProductPackInstance.h"

#include "core/state/SaveText.h"
#include "core/state/items/CountedItemRewardInstances.h"
#include "core/state/items/CountedItemRewards.h"
#include "core/state/items/ItemSession.h"
#include "core/state/items/PurchaseDecision.h"
#include "core/state/items/RewardSynchronizationFactory.h"
#include "support/LogWatch.h"
#include "support/TemporaryFolder.h"

#include <gmock/gmock.h>

namespace Morvane::Core {

using testing::ElementsAre;

/// A pack of one hammer and two axes for ten coins.
class ProductPackTest : public testing::Test {
protected:
    ProductPackTest()
    {
        _game.Start();
        _log.Take();
        // Instances are fetched after the session has started. The coins have 25 to begin with,
        // while hammers and axes have none.
        _coins = _game.Items.GetInstance(_coin);
        _hammers = _game.Items.GetInstance(_hammer);
        _axes = _game.Items.GetInstance(_axe);
        _pack = _game.Root->Get<ProductPackInstanceContainer>()->GetInstance(_packAsset);
        Watch(_coins->CountChanged, "coins");
        Watch(_hammers->CountChanged, "hammer");
        Watch(_axes->CountChanged, "axes");
        Watch(_pack->GetPrice()->PaymentFailed, "failed");
        Watch(_pack->Given, "given");
        Watch(_pack->Purchased, "purchased");
        for (const auto& reward : _pack->GetRewards()) {
            Watch(reward->Receiving, "receiving");
            Watch(reward->Received, "received");
        }
    }
    ~ProductPackTest() override { _log.Take(); }

    // Only the fact and the order of an event matter here, so its arguments are ignored. The
    // handlers write to the story and live as long as their subscriptions, which are declared
    // after it and so are destroyed before it.
    template <class... Args>
    void Watch(Engine::Event<Args...>& event, const std::string& text)
    {
        _subscriptions.push_back(event.Add([this, text](Args...) { _story.push_back(text); }));
    }
    // Leaves the story empty, so each check sees what happened since the one before.
    std::vector<std::string> TakeStory() { return std::exchange(_story, {}); }

    LogWatch _log;
    TemporaryFolder _folder;
    // Members are initialized in the order they are declared: the folder before the session, the
    // session before its assets, and the items before the rewards, price and pack that name them
    // by path.
    ItemSession _game { _folder.Path };
    Engine::AssetRef<CountedItem> _coin = _game.AddItem("Soft", R"("_startCount": 25, "_maxCount": 1000)");
    Engine::AssetRef<CountedItem> _hammer = _game.AddItem("Hammer", R"("_maxCount": 3)");
    Engine::AssetRef<CountedItem> _axe = _game.AddItem("Axe", R"("_maxCount": 10)");
    Engine::AssetRef<Reward> _reward1 =
        _game.AddAsset<Reward>("rewards/1", R"({ "type": "CountedItemFixedReward", "_item": "items/Hammer" })");
    Engine::AssetRef<Reward> _reward2 = _game.AddAsset<Reward>(
        "rewards/2", R"({ "type": "CountedItemFixedReward", "_item": "items/Axe", "_count": 2 })");
    Engine::AssetRef<Price> _price =
        _game.AddAsset<Price>("price", R"({ "type": "Price", "_item": "items/Soft", "_count": 10 })");
    Engine::AssetRef<ProductPack> _packAsset = _game.AddAsset<ProductPack>(
        "pack", R"({ "type": "ProductPack", "_rewards": ["rewards/1", "rewards/2"], "_price": "price" })");
    Engine::Ref<CountedItemInstance> _coins;
    Engine::Ref<CountedItemInstance> _hammers;
    Engine::Ref<CountedItemInstance> _axes;
    Engine::Ref<ProductPackInstance> _pack;

    std::vector<std::string> _story;
    std::vector<Engine::Subscription> _subscriptions;
};

TEST_F(ProductPackTest, APurchaseHappensInOneGo)
{
    _pack->Purchase();
    // The coins go first. Both rewards are announced before either arrives, then each one changes
    // its count and reports itself received, and "purchased" comes last.
    EXPECT_THAT(TakeStory(),
        ElementsAre("coins", "receiving", "receiving", "hammer", "received", "axes", "received", "given", "purchased"));
    EXPECT_EQ(_coins->GetCount(), 15);
    EXPECT_EQ(_axes->GetCount(), 2);
}

TEST_F(ProductPackTest, APresenterHoldsUpTheGoodsButNoSave)
{
    Hold flight;
    // Only the second reward is held up, yet the first waits with it, as the story below shows.
    const auto subscription =
        _pack->GetRewards()[1]->Receiving.Add([&](ICountedItemRewardReceivable&, Hold& hold) { flight = hold.Lock(); });
    _pack->Purchase();
    // The purchase is finished once it is paid, even though the goods are still under way; "given"
    // follows when the hold is released.
    EXPECT_THAT(TakeStory(), ElementsAre("coins", "receiving", "receiving", "purchased"));
    flight.Release();
    EXPECT_THAT(TakeStory(), ElementsAre("hammer", "received", "axes", "received", "given"));

    _pack->GiveForFree();
    TakeStory();
    // A save must not catch goods that are paid for or promised but still in flight, so it hands
    // them over first. The axes go from 2 to 4.
    _game.Manager->Save();
    EXPECT_THAT(TakeStory(), ElementsAre("hammer", "received", "axes", "received", "given"));
    EXPECT_EQ(_axes->GetCount(), 4);
    // The lock from the second giving is still held here, and letting go of it late must not give
    // the goods twice.
    flight.Release();
    EXPECT_THAT(TakeStory(), ElementsAre()) << "it has been given already";
}

TEST_F(ProductPackTest, NothingIsPaidForWhatCannotBeHad)
{
    // With 3 of 3 hammers the pack has no room for its reward. The purchase fails before any coins
    // are taken, so the story has no "coins".
    EXPECT_TRUE(_hammers->TryReceive(3));
    TakeStory();
    _pack->Purchase();
    EXPECT_THAT(TakeStory(), ElementsAre("failed"));
    EXPECT_TRUE(_hammers->TrySpend(3));
    // Making room for the hammers first leaves the price as the one obstacle: 25 less 16 is 9, one
    // short of 10.
    EXPECT_TRUE(_coins->TrySpend(16));
    TakeStory();
    EXPECT_FALSE(_pack->CanBePayed());
    _pack->Purchase();
    EXPECT_THAT(TakeStory(), ElementsAre("failed"));
    EXPECT_EQ(_coins->GetCount(), 9);
}

TEST_F(ProductPackTest, APriceWithoutAnOfferLetsTheCallerGoOn)
{
    bool isFinished = false;
    // The callback must run even when there is nothing to show, or a caller waiting for it would
    // never go on.
    _pack->GetPrice()->ShowFallbackOffer([&] { isFinished = true; });
    EXPECT_TRUE(isFinished);
    EXPECT_THAT(_log.Take(), ElementsAre("The price has no offer for players who can't pay"));
}

TEST_F(ProductPackTest, AMaxRewardFillsWhatIsLacking)
{
    const auto asset =
        _game.AddAsset<Reward>("rewards/max", R"({ "type": "CountedItemMaxReward", "_item": "items/Axe" })");
    const auto reward = _game.Root->Get<RewardInstanceContainer>()->GetInstance<CountedItemMaxRewardInstance>(asset);
    _axes->TryReceive(4);
    // 10 at most less the 4 already there. The count is worked out anew on each question, so it is
    // 0 once the axes are full.
    EXPECT_EQ(reward->GetCount(), 6);
    reward->Receive();
    EXPECT_TRUE(_axes->IsFull());
    EXPECT_EQ(reward->GetCount(), 0);
    EXPECT_FALSE(reward->IsEqualTo(*_pack->GetRewards()[1])) << "another kind";
}

TEST_F(ProductPackTest, RewardsAreSavedWithTheirKind)
{
    auto& factory = _game.Root->Add<RewardSynchronizationFactory>();
    // The map ties the short word "Fixed" to a type. The save holds that word and not the type's
    // name, so the word has to stay the same for old saves to load.
    TypeReference<RewardInstance> fixed;
    fixed.SetType(Engine::Type::Find("CountedItemFixedRewardInstance"));
    const KeyValueList<std::string, TypeReference<RewardInstance>> keys { { "Fixed", fixed } };
    SetField(factory, "_keyTypesMap", keys);
    _game.Container.Inject(factory);

    std::vector<std::shared_ptr<RewardInstance>> rewards {
        _game.Factory.InstantiateObject<CountedItemFixedRewardInstance>(_axe, 3), nullptr
    };
    const auto body = [&](State& state) { state.Sync("rewards", rewards, factory); };
    const std::string saved = Write(body);
    // A missing reward keeps its place in the list as a null factory without an object.
    EXPECT_EQ(saved, R"({"rewards":[{"Factory":"Fixed","Object":{"item":"Axe","count":3}},{"Factory":null}]})");
    rewards.clear();
    Read(saved, body);
    ASSERT_EQ(rewards.size(), 2u);
    // Receiving the loaded reward raises the axes of the running game from 0 to 3, so it was
    // connected to the right item again and not merely filled with values.
    rewards[0]->Receive();
    EXPECT_EQ(_axes->GetCount(), 3);
    EXPECT_EQ(rewards[1], nullptr);

    // Appending adds the counts: 3 and the clone's 3.
    rewards[0]->Append(*rewards[0]->Clone());
    EXPECT_EQ(dynamic_cast<CountedItemFixedRewardInstance&>(*rewards[0]).GetCount(), 6);

    UnknownElements unknown;
    // Two ways of being unknown: a kind that the map lacks, and a known kind whose item has no
    // asset. Both are left out of the list and written back unchanged.
    Read(R"({"rewards":[{"Factory":"Old"},{"Factory":"Fixed","Object":{"item":"Sword","count":1}}]})", body, &unknown);
    EXPECT_TRUE(rewards.empty());
    EXPECT_EQ(Write(body, &unknown),
        R"({"rewards":[{"Factory":"Old"},{"Factory":"Fixed","Object":{"item":"Sword","count":1}}]})");
}

TEST(PurchaseDecisionTest, HasWordsForTheAnalytics)
{
    LogWatch log;
    EXPECT_EQ(ToAnalyticsId(PurchaseDecision::Purchase), "purchase");
    EXPECT_EQ(ToAnalyticsId(PurchaseDecision::Close), "close");
    // A number outside the enum gives an empty word and a log line instead of an exception.
    EXPECT_EQ(ToAnalyticsId(PurchaseDecision(2)), "");
    EXPECT_THAT(log.Take(), ElementsAre("Ivalid value for PurchaseDecision enum."));
}

}
