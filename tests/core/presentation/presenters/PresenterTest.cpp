/*
 * Checks how a model finds the presenters in a tree of objects. The small presenters here do no
 * more than write into Menu which model they were given and on which object they sit, so the tests
 * compare one line of text for order, repeats and silence. PresenterHub hands a model down the
 * tree, a PresenterFilter may hold it back, and a PresenterFactory creates the view that suits it.
 */
#include "core/blocks/presenters/PresenterFactory.h"
#include "core/presentation/presenters/BaseViewPresenter.h"
#include "core/presentation/presenters/PresenterFilter.h"
#include "core/presentation/presenters/PresenterHub.h"
#include "engine/TypeBuilder.h"
#include "support/InjectedSceneTest.h"

namespace Morvane::Core {

class ITasty {
public:
    virtual ~ITasty() = default;
};
class Food : public Engine::Asset { };
// Both a Food and an ITasty, so one model can reach presenters of its own class, its base class
// and its interface.
class Fish final : public Food, public ITasty { };
REGISTER_TYPE(Fish);

/// What was presented, in order: "Food by A, Fish by B".
class Menu {
public:
    static inline std::string Text;

    static void Note(const Engine::Component& presenter, const std::string& model)
    {
        Text += model + " by " + presenter.GetObject().GetName() + ", ";
    }
    static std::string Take() { return std::exchange(Text, {}); }
};

// Takes the same fish in two roles, and so is called twice for one model, once through each
// interface.
class FishPresenter final : public BaseBehaviour, public IPresenter<Fish>, public IPresenter<ITasty> {
public:
    void Initialize(Fish&) override { Menu::Note(*this, "Fish"); }
    void Initialize(ITasty&) override { Menu::Note(*this, "ITasty"); }
};
REGISTER_TYPE(FishPresenter);

// Notes when a model is taken up and when it is let go, which shows whether a view was updated
// again or left alone.
class FoodPresenter final : public BaseViewPresenter<Food> {
private:
    void UpdateModel() override { Menu::Note(*this, "Food"); }
    void OnModelDetaching() override { Menu::Note(*this, "no Food"); }
};
REGISTER_TYPE(FoodPresenter);

class FoodFilter final : public PresenterFilter<Food> {
public:
    static void Describe(Engine::TypeBuilder<FoodFilter>& type) { type.Field("food", &FoodFilter::_food); }

private:
    // The one model that may pass; others stop at the filter's object.
    Engine::Ref<Food> GetFilteredModel() const override { return _food; }

    Engine::AssetRef<Food> _food;
};
REGISTER_TYPE(FoodFilter);

class PresenterTest : public InjectedSceneTest {
protected:
    PresenterTest() { Menu::Take(); }

    Fish& Trout = LoadAsset<Fish>("trout", R"({ "type": "Fish" })");
    Fish& Pike = LoadAsset<Fish>("pike", R"({ "type": "Fish" })");
};

TEST_F(PresenterTest, AModelReachesItsViewClassByClassAndRowByRow)
{
    Load(R"({ "name": "Top", "components": [ { "type": "PresenterHub" }, { "type": "FoodPresenter" } ], "children": [
        { "name": "A", "children": [ { "name": "Deep", "components": [ { "type": "FishPresenter" } ] } ] },
        { "name": "Inner", "components": [ { "type": "FishPresenter" }, { "type": "PresenterHub" } ],
          "children": [ { "name": "Other view", "components": [ { "type": "FishPresenter" } ] } ] } ] })");
    Get<PresenterHub>("Top").Initialize(Trout);
    // The classes come in turn: Fish, then Food, then ITasty. Within a class the nearer row is
    // first, so Inner is served before Deep although A is listed ahead of it. Inner's own hub
    // marks another view, and what lies beneath it is not reached.
    EXPECT_EQ(Menu::Take(), "Fish by Inner, Fish by Deep, Food by Top, ITasty by Inner, ITasty by Deep, ");
}

TEST_F(PresenterTest, AViewFollowsItsModelOnlyWhileItIsSeen)
{
    auto& view = Load(R"({ "name": "View", "active": false, "components": [ { "type": "FoodPresenter" } ] })");
    PresenterHub::Initialize(view, Trout);
    // A view that is switched off keeps quiet until it is seen.
    EXPECT_EQ(Menu::Take(), "");
    view.SetActive(true);
    PresenterHub::Initialize(view, Trout);
    EXPECT_EQ(Menu::Take(), "Food by View, ") << "once, since it is the same";
    PresenterHub::Initialize(view, Pike);
    view.SetActive(false);
    // A new model means letting go of the old one first; switching the view off then lets go of
    // the new one.
    EXPECT_EQ(Menu::Take(), "no Food by View, Food by View, no Food by View, ");
}

TEST_F(PresenterTest, AFilterLetsOneModelPass)
{
    Load(R"({ "name": "Top", "children": [
        { "name": "Trout", "components": [ { "type": "FoodFilter", "food": "trout" }, { "type": "PresenterHub" } ],
          "children": [ { "name": "Dish", "components": [ { "type": "FoodPresenter" } ] } ] } ] })");
    // Top has no hub of its own; the model still reaches the hub below it, where the filter
    // decides.
    PresenterHub::Initialize(GetObject("Top"), Pike);
    EXPECT_EQ(Menu::Take(), "");
    PresenterHub::Initialize(GetObject("Top"), Trout);
    EXPECT_EQ(Menu::Take(), "Food by Dish, ");
}

TEST_F(PresenterTest, AFactoryKeepsTheViewForModelsThatShareIt)
{
    LoadAsset("dish", R"({ "type": "Template", "object": { "name": "Dish", "components": [
        { "type": "PresenterHub" }, { "type": "FoodPresenter" } ] } })");
    auto& salt = LoadAsset<Fish>("salt", R"({ "type": "Fish" })");
    auto& table = Load(R"({ "name": "Table", "components": [ { "type": "PresenterFactory",
        "_modelToPresenterMap": [ [ "trout", "dish" ], [ "pike", "dish" ] ] } ] })");
    PresenterHub::Initialize(table, Trout);
    const Engine::Ref<Engine::SceneObject> dish = table.GetChildren().front().get();
    PresenterHub::Initialize(table, Pike);
    // Trout and Pike share a template, so the same object stays and is handed the new model, as
    // the text below shows.
    EXPECT_TRUE(dish);
    EXPECT_EQ(Menu::Take(), "Food by Dish, no Food by Dish, Food by Dish, ");
    // Salt has no entry in the map, so the view is removed and none takes its place. A frame is
    // run before the reference is checked.
    PresenterHub::Initialize(table, salt);
    RunFrame();
    EXPECT_FALSE(dish);
    EXPECT_TRUE(table.GetChildren().empty());
}

}
