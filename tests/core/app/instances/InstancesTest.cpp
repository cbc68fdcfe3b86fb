/*
 * Checks two lookups for models of different classes. A container makes an instance from an asset
 * on first request and gives the same one afterwards; a factory picks a template by the class of
 * the model. The JSON texts name classes, so those are registered as types.
 */
#include "core/app/instances/ModelToGameObjectFactory.h"
#include "core/app/instances/ScriptableInstanceContainer.h"
#include "support/InjectedSceneTest.h"

namespace Morvane::Core {

class Coin : public Engine::Object { };
class GoldCoin final : public Coin { };
class LuckyCoin : public Coin { };
// Stands neither among the registered types nor in the value map, so its view has to come from a
// base.
class LuckyPenny final : public LuckyCoin { };
REGISTER_TYPE(Coin);
REGISTER_TYPE(GoldCoin);
REGISTER_TYPE(LuckyCoin);

/// Makes lucky coins, one for each asset.
class CoinAsset final : public Engine::Asset, public IInstanceFactory<Coin> {
public:
    std::shared_ptr<Coin> CreateInstance(Instantiator& instantiator) override
    {
        return instantiator.InstantiateObject<LuckyCoin>();
    }
};
REGISTER_TYPE(CoinAsset);

class CoinContainer final : public ScriptableInstanceContainer<Coin> { };
REGISTER_TYPE(CoinContainer);

class CoinViews final : public ModelSubclassToGameObjectFactory<Coin> { };
REGISTER_TYPE(CoinViews);

class InstancesTest : public InjectedSceneTest { };

TEST_F(InstancesTest, OneInstanceForEachAsset)
{
    const auto load = [this](const char* path) {
        LoadAsset(path, R"({ "type": "CoinAsset" })");
        return Engine::AssetStore::Current().Load<CoinAsset>(path);
    };
    const auto penny = load("penny"), cent = load("cent");
    auto& container = *Load(R"({ "components": [ { "type": "CoinContainer" } ] })").Get<CoinContainer>();
    const auto instance = container.GetInstance(penny);
    EXPECT_TRUE(instance);
    EXPECT_EQ(container.GetInstance(penny), instance);
    EXPECT_EQ(container.GetInstance<LuckyCoin>(penny), instance);
    // The coin made for cent is a lucky one, so asking for a gold coin gives nothing, yet it has
    // been made and counts below.
    EXPECT_FALSE(container.GetInstance<GoldCoin>(cent));
    EXPECT_EQ(container.GetInstances<LuckyCoin>().size(), 2u);
}

TEST_F(InstancesTest, AModelGetsTheViewOfItsOwnClassBeforeThatOfAnother)
{
    for (const std::string name : { "any", "lucky" })
        LoadAsset(name, R"({ "type": "Template", "object": { "name": ")" + name + "\" } }");
    const auto& views = LoadAsset<CoinViews>("views", R"({ "type": "CoinViews", "_valueMap": [
        [ "Coin", "any" ], [ "LuckyCoin", "lucky" ], [ "GoldCoin", null ] ] })");
    // Taking a reference keeps the model's real class, by which the view is chosen.
    const auto getView = [&](Coin&& model) {
        const auto view = views.Create(model, Instantiator);
        return view ? view->GetName() : "none";
    };
    EXPECT_EQ(getView(Coin()), "any");
    EXPECT_EQ(getView(LuckyCoin()), "lucky");
    EXPECT_EQ(getView(LuckyPenny()), "lucky") << "the nearest base";
    // A null entry is an answer: without it the gold coin would get the view of Coin.
    EXPECT_EQ(getView(GoldCoin()), "none");
}

}
