/*
 * Compares the orders the program really follows with those written in src/orders.md, so that
 * neither changes alone. Each test gathers names in their order, from a recorded frame, enums,
 * registered components or a scene, joins them with arrows and has ExpectOnPage look for the line.
 * A changed order therefore needs a changed page, and the failure message gives the text to write
 * there.
 */
#include "core/app/di/IObjectLifetimeOrderProvider.h"
#include "engine/SceneObject.h"
#include "engine/TypeBuilder.h"
#include "engine/content/EnumNames.h"
#include "engine/fsm/Fsm.h"
#include "match3/levels/ILevelBuildStage.h"
#include "support/SceneTest.h"

#include <fstream>
#include <map>
#include <regex>

namespace Morvane::Game {

namespace {

    // Shared by the system and the component below, which have no other link to the test; it must
    // be cleared before the frame that counts.
    std::vector<std::string> calls;

    class WitnessSystem final : public Engine::FrameSystem {
        void OnArrivals() override { calls.push_back("OnArrivals"); }
        void OnInput() override { calls.push_back("OnInput"); }
        // Named apart from the component's OnMotion, as both happen in one frame at different
        // points.
        void OnMotion() override { calls.push_back("OnMotion of systems"); }
        void OnLayout() override { calls.push_back("OnLayout"); }
    };

    class Witness final : public Engine::Component {
    public:
        static Engine::Routine Wait()
        {
            co_await Engine::NextFrame();
            calls.push_back("routines");
            co_await Engine::EndOfFrame();
            calls.push_back("EndOfFrame");
        }

    private:
        void OnStart() override { calls.push_back("OnStart"); }
        void OnFixedUpdate() override { calls.push_back("OnFixedUpdate"); }
        void OnUpdate() override { calls.push_back("OnUpdate"); }
        void OnMotion() override { calls.push_back("OnMotion"); }
        void OnLateUpdate() override { calls.push_back("OnLateUpdate"); }
    };
    REGISTER_TYPE(Witness);

}

/// What `src/orders.md` says.
class OrdersTest : public SceneTest {
protected:
    using GetPlace = std::function<std::optional<int>(const Engine::Type&, Engine::Object&)>;

    static void ExpectOnPage(const std::string& list)
    {
        // Read once for all tests, by a path relative to the working directory. Runs of white
        // space become one space, so a list may be wrapped over several lines of the page.
        static const std::string page = [] {
            std::ifstream file("src/orders.md");
            const std::string text { std::istreambuf_iterator(file), {} };
            return std::regex_replace(text, std::regex("\\s+"), " ");
        }();
        // The spaces around the list keep its first and last names whole. An empty list would look
        // for two spaces in a row, which the page no longer has, and so fails too.
        EXPECT_NE(page.find(" " + list + " "), page.npos) << "src/orders.md must say: " << list;
    }

    static std::string Join(const std::vector<std::string>& names, std::string_view between = " → ")
    {
        std::string list;
        for (const auto& name : names)
            (list += list.empty() ? "" : between) += name;
        return list;
    }

    /// The components that have a place of their own, around all others.
    static std::string ListComponents(const GetPlace& getPlace, int placeOfOthers)
    {
        // The map sorts by place. With A at -10, B and C at 5 and the others at 0, the result is
        // "A → everybody else → B, C".
        std::map<int, std::vector<std::string>> places { { placeOfOthers, { "everybody else" } } };
        for (const auto& name : Engine::Type::GetRegisteredNames()) {
            const auto& type = *Engine::Type::Find(name);
            // A sample is made because some orders can only be asked of an object and not of its
            // type.
            const auto sample = type.IsComponent ? type.Create() : nullptr;
            if (const auto place = sample ? getPlace(type, *sample) : std::nullopt; place && place != placeOfOthers)
                places[*place].push_back(name);
        }
        std::vector<std::string> steps;
        for (const auto& [place, names] : places)
            steps.push_back(Join(names, ", "));
        return Join(steps);
    }
};

TEST_F(OrdersTest, AFrameIsAsItsPageSays)
{
    // Asking for the system is what brings it into the world; its result is not needed.
    World->GetSystem<WitnessSystem>();
    RunFrame(); // the next one is due for a fixed step
    auto& witness = Engine::SceneObject::Create("Witness").Add<Witness>();
    witness.Start(Witness::Wait());
    // The frame above has already left the system's calls here.
    calls.clear();
    RunFrame();
    ExpectOnPage(Join(calls));

    ExpectOnPage(ListComponents([](const auto& type, auto&) { return type.LateOrder; }, 0));
    ExpectOnPage(ListComponents([](const auto& type, auto&) { return int(type.ApplicationOrder); }, 0));
}

TEST_F(OrdersTest, AScenesStartIsAsItsPageSays)
{
    std::vector<std::string> wakers;
    for (const auto& [name, number] : Engine::GetEnumNames<Engine::WakeOrder>())
        wakers.emplace_back(name);
    // The last value of the enum stands for all the rest, so a new one has to be put before it.
    wakers.back() = "everybody else";
    ExpectOnPage(Join(wakers));

    ExpectOnPage(ListComponents(
        [](const auto&, auto& sample) -> std::optional<int> {
            // A component without this interface has no place of its own and falls under
            // "everybody else".
            const auto* provider = dynamic_cast<Core::IObjectLifetimeOrderProvider*>(&sample);
            return provider ? std::optional(int(provider->GetOrder())) : std::nullopt;
        },
        int(Core::LifetimeOrder::Normal)));
}

TEST_F(OrdersTest, ALevelsStartIsAsItsPageSays)
{
    std::vector<std::string> stages;
    for (const auto& [name, number] : Engine::GetEnumNames<Match3::LevelBuilderStageOrder>())
        stages.emplace_back(name);
    ExpectOnPage(Join(stages));

    std::vector<std::string> states;
    // The scene is only read, not played: the states are listed as they stand in the file.
    const auto scene = Engine::AssetStore::Current().ReadScene("scenes/match3");
    for (const auto& root : *scene)
        if (const auto* start = root->FindChild("Start"))
            for (const auto& state : start->Get<Engine::Fsm>()->GetStates())
                states.push_back(state.Name);
    ExpectOnPage(Join(states));
}

}
