/*
 * Checks variables that tell of their changes, from the bare value type up to saved games. Assets
 * describe a variable's type and default, and the manager hands out one live variable for each
 * asset, or for each pair of asset and id text. Actions, event raisers and synchronizers reach
 * those variables through the injected manager. The tests therefore bind the manager first, then
 * inject or start, and only then look at values.
 */
#include "core/state/variables/DataVariablesManager.h"

#include "core/app/di/DependencyContainer.h"
#include "core/blocks/DataVariableEventRaiser.h"
#include "core/blocks/DataVariableSynchronizer.h"
#include "core/state/saves/SaveSession.h"
#include "core/state/variables/BigInteger.h"
#include "core/state/variables/SetVariableAction.h"
#include "engine/TypeBuilder.h"
#include "engine/content/AssetStore.h"
#include "support/LogWatch.h"
#include "support/TemporaryFolder.h"

#include <gmock/gmock.h>

#include <cmath>

namespace Morvane::Core {

using testing::ElementsAre;

class TestInstanceId final : public InstanceId {
public:
    std::string GetId() const override { return Id; }

    std::string Id;
};
REGISTER_TYPE(TestInstanceId);

TEST(DataVariableTest, TellsOfChangesOnly)
{
    DataVariable<int> variable(5);
    std::vector<std::string> story;
    // The handler gets the coming value first and the present one second. It also reads the
    // variable itself, which shows that Changing runs before the store: "5->6 at 5". Changed
    // follows with the new value.
    const auto changing = variable.Changing.Add([&](int next, int present) {
        story.push_back(
            std::to_string(present) + "->" + std::to_string(next) + " at " + std::to_string(variable.GetValue()));
    });
    const auto changed = variable.Changed.Add([&](int value) { story.push_back(std::to_string(value)); });
    variable.SetValue(5);
    variable.SetValue(6);
    EXPECT_THAT(story, ElementsAre("5->6 at 5", "6"));

    // NaN is unequal to itself, so a plain comparison would report a change each time NaN is set
    // again.
    DataVariable<float> number(NAN);
    int changes = 0;
    const auto counting = number.Changed.Add([&](float) { ++changes; });
    number.SetValue(NAN);
    EXPECT_EQ(changes, 0);
}

TEST(BigIntegerTest, EqualNumbersAreEqual)
{
    // A plus sign, leading zeros and outer spaces do not count, and minus zero equals zero. Inner
    // spaces, fractions and a lone sign are format errors.
    EXPECT_EQ(BigInteger("+007"), BigInteger(" 7 "));
    EXPECT_EQ(BigInteger("-0"), BigInteger());
    EXPECT_EQ(BigInteger("-00123456789012345678901234567890").ToText(), "-123456789012345678901234567890");
    for (const char* text : { "", "-", "1.5", "x", "1 2" })
        EXPECT_THROW(BigInteger { text }, Engine::FormatError) << text;
}

class DataVariablesTest : public testing::Test {
protected:
    // Builds the asset text from the type name of T. Extra fields are pasted directly after that
    // name, so they must begin with a comma.
    template <class T>
    static Engine::AssetRef<T> AddAsset(const std::string& path, const std::string& fields = {})
    {
        return std::dynamic_pointer_cast<T>(Engine::AssetStore::Current().LoadText(
            path, "{ \"type\": \"" + Engine::GetTypeName<T>() + "\"" + fields + " }"));
    }

    LogWatch _log;
    TemporaryFolder _folder;
};

TEST_F(DataVariablesTest, EverybodyGetsTheSameVariableOfItsOneType)
{
    Engine::World world;
    auto& object = Engine::SceneObject::Create("Variables");
    auto& manager = object.Add<DataVariablesManager>();
    const auto asset = AddAsset<DataVariableAssetInt>("level", R"(, "m_default": 3)");
    const auto variable = manager.GetVariableShared<int>(asset);
    EXPECT_EQ(variable->GetValue(), 3);
    EXPECT_EQ(manager.GetVariableShared<int>(asset), variable);
    // The asset fixes the type: asking for float on an int asset gives an empty result, as does
    // asking without an asset.
    EXPECT_FALSE(manager.GetVariableShared<float>(asset));
    EXPECT_FALSE(manager.GetVariableShared<int>(nullptr));

    auto& id = object.Add<TestInstanceId>();
    EXPECT_FALSE(manager.GetVariableInstanced<int>(id, asset)) << "without an id text";
    // The manager needs a text to keep an instanced variable under, so the request succeeds only
    // from here on.
    id.Id = "left";
    const auto own = manager.GetVariableInstanced<int>(id, asset);
    EXPECT_NE(own, variable);
    // Another component with the same text gets the same variable, since the text is the key and
    // not the component.
    auto& other = object.Add<TestInstanceId>();
    other.Id = "left";
    EXPECT_EQ(manager.GetVariableInstanced<int>(other, asset), own);

    // The default is no number, so the variable starts at zero and one log entry reports it.
    const auto big = AddAsset<DataVariableAssetBigInteger>("big", R"(, "m_default": "many")");
    EXPECT_EQ(manager.GetVariableShared<BigInteger>(big)->GetValue(), BigInteger());
    EXPECT_EQ(_log.Take().size(), 1u);
}

TEST_F(DataVariablesTest, AHandlerMayLeaveWhileItsEventIsRaised)
{
    Engine::World world;
    auto& manager = Engine::SceneObject::Create("Variables").Add<DataVariablesManager>();
    const auto asset = AddAsset<DataVariableAssetEvent>("shown");
    const auto event = manager.GetEventShared<>(asset);
    EXPECT_FALSE(manager.GetEventShared<int>(asset));
    int calls = 0;
    // Declared before it is assigned so that the handler can end its own subscription. The first
    // Raise reaches both handlers, although one leaves during it, and the second reaches only the
    // other: 2 + 1 = 3 calls.
    Engine::Subscription first;
    first = event->Add([&] { ++calls, first.End(); });
    const auto second = event->Add([&] { ++calls; });
    event->Raise();
    event->Raise();
    EXPECT_EQ(calls, 3);
}

TEST_F(DataVariablesTest, ButtonsSetVariablesAndRaiseEvents)
{
    Engine::World world;
    auto& object = Engine::SceneObject::Create("Button");
    auto& manager = object.Add<DataVariablesManager>();
    DependencyContainer container;
    // The manager must be bound before the object is injected, and the fields set before Init,
    // because the components work with both.
    container.Bind(manager);
    auto& action = object.Add<SetVariableActionInt>();
    const auto asset = AddAsset<DataVariableAssetInt>("level");
    SetField(action, "_variable", asset);
    SetField(action, "_value", 8);
    auto& raiser = object.Add<DataVariableEventRaiser>();
    const auto eventAsset = AddAsset<DataVariableAssetEvent>("pressed");
    SetField(raiser, "_dataVariableEvent", eventAsset);
    container.InjectGameObject(object);
    static_cast<IInitable&>(action).Init();

    int raised = 0;
    const auto subscription = manager.GetEventShared<>(eventAsset)->Add([&] { ++raised; });
    for (Engine::Component* button : std::initializer_list<Engine::Component*> { &action, &raiser }) {
        const auto& type = button->GetType();
        // Presses each button through the first operation its type offers, called by reflection
        // without arguments.
        type.Operations.at(0).Call(*button, {});
    }
    EXPECT_EQ(manager.GetVariableShared<int>(asset)->GetValue(), 8);
    EXPECT_EQ(raised, 1);
}

TEST_F(DataVariablesTest, ASavedVariableReadsAsItsTypesDefaultWhenTheSaveLacksIt)
{
    // Plays one session over the shared folder. The session ends with this function, so the next
    // call starts anew and knows only what the folder holds.
    const auto start = [this](const std::function<void(DataVariable<int>&)>& play) {
        SaveSession game(_folder.Path);
        auto& manager = game.Root->Add<DataVariablesManager>();
        game.Container.Bind(manager);
        const auto asset = AddAsset<DataVariableAssetInt>("seen", R"(, "m_default": 5, "guid": "abc")");
        SetField(game.Root->Add<DataVariableSynchronizerSharedInt>(), "_variableAsset", asset);
        game.Start();
        play(*manager.GetVariableShared<int>(asset));
    };
    start([](auto& seen) { EXPECT_EQ(seen.GetValue(), 5) << "without a save"; });
    // The first session has already written the default of 5, under the asset's guid and not its
    // path.
    EXPECT_THAT(Engine::FileFolder(_folder.Path).Read("global.json"),
        testing::HasSubstr("\"abc\": {\n    \"syncedVariable\": 5"));
    start([](auto& seen) {
        EXPECT_EQ(seen.GetValue(), 5);
        // Zero is the default of int while the asset's default is 5, so the third session shows
        // that a variable left at 0 does not fall back to 5.
        seen.SetValue(0);
    });
    start([](auto& seen) { EXPECT_EQ(seen.GetValue(), 0); });
    _log.Take();
}

}
