/*
 * Checks which place a TransformLookupSystem gives back for one id when several scenes, or several
 * places in a scene, offer it. A scene here is an object with a container of its own: the places
 * inside register with its registrator, and the scene takes part in the search while it is active.
 * Find asks the system and turns the answer into an object name.
 */
#include "core/presentation/TransformLookupContextRegistrator.h"
#include "core/presentation/TransformLookupSystem.h"
#include "engine/Transform.h"
#include "support/InjectedSceneTest.h"

namespace Morvane::Core {

class TransformLookupTest : public InjectedSceneTest {
protected:
    TransformLookupTest()
    {
        Provide<TransformLookupSystem>();
        LoadAsset("Coins", R"({ "type": "TransformLookupId" })");
        Load(R"({ "name": "System", "components": [ { "type": "TransformLookupSystem" } ] })");
    }

    /// An object with services of its own, as a scene has them.
    Engine::SceneObject& LoadScene(const std::string& name, const std::string& places)
    {
        // Comes in inactive, so that the container can be filled and the injection done before
        // anything in the scene is enabled.
        auto& scene = SceneTest::Load(R"({ "name": ")" + name + R"(", "active": false,
            "components": [ { "type": "TransformLookupContextRegistrator" } ], "children": [ )" +
            places + " ] }");
        // The shared container is the parent, so services not bound here can still be found there,
        // while each scene keeps its own registrator.
        auto& container = *_containers.emplace_back(
            std::make_unique<DependencyContainer>(DependencyContainer::Parents { Container }));
        container.Bind(scene.Get<TransformLookupContextRegistrator>());
        Core::Instantiator(container, Lifetime).Prepare(scene);
        scene.SetActive(true);
        return scene;
    }
    static std::string Place(const std::string& name, const std::string& type)
    {
        return R"({ "name": ")" + name + R"(", "components": [
            { "type": "TransformLookupRegistrator", "_id": "Coins", "_registrationType": ")" +
            type + "\" } ] }";
    }
    std::string Find()
    {
        const auto id = Engine::AssetStore::Current().Load<TransformLookupId>("Coins");
        const auto place = Get<TransformLookupSystem>("System").FindTransform(id);
        return place ? place->GetObject().GetName() : "nothing";
    }

private:
    std::vector<std::unique_ptr<DependencyContainer>> _containers;
};

TEST_F(TransformLookupTest, TheSceneThatHasBeenThereLongestAnswers)
{
    EXPECT_EQ(Find(), "nothing");
    auto& home = LoadScene("Home", Place("at home", "Init"));
    LoadScene("Level", Place("in the level", "Init"));
    EXPECT_EQ(Find(), "at home");
    home.SetActive(false);
    EXPECT_EQ(Find(), "in the level");
    // Order is by activation: Home, Level at first; Level alone with Home off; Level, Home after
    // its return.
    home.SetActive(true);
    EXPECT_EQ(Find(), "in the level") << "it is the younger one now";
}

TEST_F(TransformLookupTest, APlaceThatWasRefusedLeavesTheFirstOneAlone)
{
    auto& home = LoadScene("Home", Place("first", "Enable") + ", " + Place("second", "Enable"));
    EXPECT_EQ(Log.Take(), std::vector<std::string> { "The scene has a place Coins already" });
    // Switching off the refused place must not take out the id, which belongs to the first.
    home.FindChild("second")->SetActive(false);
    EXPECT_EQ(Find(), "first");
    home.FindChild("first")->SetActive(false);
    EXPECT_EQ(Find(), "nothing");
}

}
