/*
 * Follows objects through waking, enabling, starting, disabling and destruction, and through
 * copying and changes of parent. Witness components write each reaction into one shared story,
 * which a test takes and compares line by line. Trees are built asleep, so that the whole
 * activation happens at one chosen moment. Hooks in the Witness let a test interfere in the middle
 * of a reaction, where the order is hardest to keep.
 */
#include "engine/Error.h"
#include "engine/Log.h"
#include "engine/Transform.h"
#include "engine/TypeBuilder.h"
#include "engine/World.h"

#include <gtest/gtest.h>

namespace Morvane::Engine {

namespace {

    // Shared by all witnesses and all tests in this program, so SetUp empties it before each test.
    std::vector<std::string> story;

    std::vector<std::string> TakeStory() { return std::exchange(story, {}); }

}

using Lines = std::vector<std::string>;

/// Writes down what happens to it, and does what the test asks meanwhile.
class Witness : public Component {
public:
    // These run inside the reaction they are named after, while the engine is still walking the
    // tree.
    std::function<void()> WhenWoken;
    std::function<void()> WhenEnabled;
    std::function<void()> WhenDisabled;

private:
    void OnWake() override { Tell("wakes", WhenWoken); }
    void OnEnabled() override { Tell("enabled", WhenEnabled); }
    void OnStart() override { Tell("starts", {}); }
    void OnDisabled() override { Tell("disabled", WhenDisabled); }
    void OnDestroyed() override { Tell("destroyed", {}); }
    void OnParentChanged() override { Tell("parent changed", {}); }

    void Tell(const std::string& what, const std::function<void()>& then)
    {
        // Written before the hook runs, so whatever the hook sets off comes later in the story.
        story.push_back(GetObject().GetName() + " " + what);
        if (then)
            then();
    }
};
REGISTER_TYPE(Witness);

class FrameworkWitness final : public Witness {
public:
    // Moves this type to an earlier waking group than a plain Witness, wherever it sits in the
    // tree.
    static void Describe(TypeBuilder<FrameworkWitness>& type) { type.WakeOrder(WakeOrder::Context); }
};
REGISTER_TYPE(FrameworkWitness);

class LifeCycleTest : public testing::Test {
protected:
    /// Objects named by paths, asleep until their root is switched on.
    SceneObject& Asleep(const std::string& name, SceneObject* parent = nullptr)
    {
        auto object = std::make_unique<SceneObject>(name);
        // Only a root is switched off, and before it is placed, so nothing wakes yet. A child
        // stays switched on itself and sleeps only because of its parent.
        if (!parent)
            object->SetActive(false);
        auto& placed = SceneObject::Place(std::move(object), parent);
        // Added after placing, so that placing below a parent does not write a "parent changed"
        // line.
        placed.Add<Witness>();
        return placed;
    }
    static Witness& At(SceneObject& object) { return *object.Get<Witness>(); }

    void SetUp() override { TakeStory(); }

    World _world;
};

TEST_F(LifeCycleTest, WakesAndEnablesOneAfterTheOtherFromParentToChild)
{
    auto& house = Asleep("House");
    Asleep("Door", &house);
    EXPECT_EQ(TakeStory(), Lines());

    house.SetActive(true);
    // Each object is woken and enabled before the next one wakes; a parent may not count on its
    // children being awake.
    EXPECT_EQ(TakeStory(), (Lines { "House wakes", "House enabled", "Door wakes", "Door enabled" }));
    house.SetActive(false);
    EXPECT_EQ(TakeStory(), (Lines { "House disabled", "Door disabled" }));
    house.SetActive(true);
    EXPECT_EQ(TakeStory(), (Lines { "House enabled", "Door enabled" })) << "waking happens once";
    // Starting waits for a frame, unlike waking and enabling, which happen inside SetActive.
    _world.Frame();
    EXPECT_EQ(TakeStory(), (Lines { "House starts", "Door starts" }));
}

TEST_F(LifeCycleTest, FrameworkClassesWakeFirstAndAreDisabledLast)
{
    auto& house = Asleep("House");
    // Lies below House and would normally wake after it; the wake order outweighs the depth.
    auto& context = SceneObject::Create("Context", &house);
    context.Add<FrameworkWitness>();
    house.SetActive(true);
    EXPECT_EQ(TakeStory(), (Lines { "Context wakes", "Context enabled", "House wakes", "House enabled" }));
    house.SetActive(false);
    EXPECT_EQ(TakeStory(), (Lines { "House disabled", "Context disabled" }));
}

TEST_F(LifeCycleTest, WhatIsSwitchedOffDuringItsOwnWakeWaitsForTheNextActivation)
{
    auto& house = Asleep("House");
    Asleep("Door", &house);
    // House goes off between its waking and its enabling, so it is not enabled and the walk never
    // reaches Door. The next activation takes up there, without waking House twice.
    At(house).WhenWoken = [&] { house.SetActive(false); };
    house.SetActive(true);
    EXPECT_EQ(TakeStory(), (Lines { "House wakes" }));
    house.SetActive(true);
    EXPECT_EQ(TakeStory(), (Lines { "House enabled", "Door wakes", "Door enabled" }));
}

TEST_F(LifeCycleTest, ObjectsMovedDuringActivationWakeExactlyOnce)
{
    auto& garden = Asleep("Garden");
    // Garden has to be awake, so that Door can wake there as soon as it arrives.
    garden.SetActive(true);
    auto& house = Asleep("House");
    auto& door = Asleep("Door", &house);
    TakeStory();
    // Door is moved while House's activation still has it ahead. Both the new parent and the
    // running walk could wake it, but only one may.
    At(house).WhenWoken = [&] { door.SetParent(&garden); };
    house.SetActive(true);
    EXPECT_EQ(std::ranges::count(story, "Door wakes"), 1);
    EXPECT_EQ(std::ranges::count(story, "Door enabled"), 1);
}

TEST_F(LifeCycleTest, WhatLeavesADyingTreeLivesOn)
{
    auto& house = Asleep("House");
    auto& sound = Asleep("Sound", &house);
    house.SetActive(true);
    TakeStory();
    // House is disabled before its children, so Sound gets away before its turn comes and is
    // neither disabled nor destroyed.
    At(house).WhenDisabled = [&] { sound.SetParent(nullptr); };
    house.Destroy();
    EXPECT_TRUE(house.IsAlive()) << "until the frame ends";
    // A Ref does not keep its object alive; it turns empty once the object is gone.
    const Ref<SceneObject> gone(house);
    _world.Frame();
    EXPECT_FALSE(gone);
    EXPECT_TRUE(sound.IsActive());
    EXPECT_EQ(std::ranges::count(story, "Sound disabled"), 0);
}

TEST_F(LifeCycleTest, AnObjectDestroyedNowCanStillBeCalledInItsLastFrame)
{
    auto& house = Asleep("House");
    house.SetActive(true);
    const Ref<Witness> witness = house.Get<Witness>();
    // Taken before the destruction, since the Ref reads as null right after it.
    const Pin<Witness> pinned(witness);
    house.DestroyNow();
    EXPECT_EQ(witness, nullptr);
    EXPECT_THROW(witness->IsEnabled(), NullReferenceError);
    // GetRaw goes past the check that makes the line above throw. The memory is still there, and
    // the component's own switch was not changed.
    EXPECT_TRUE(witness.GetRaw()->IsEnabled());
    _world.Frame();
    EXPECT_TRUE(pinned->HasWoken()) << "a pin keeps the memory";
}

TEST_F(LifeCycleTest, AnErrorInOneReactionIsLoggedAndTheNextOneRuns)
{
    std::vector<LogEntry> log;
    const auto previous = Log::SetSink([&](const LogEntry& entry) { log.push_back(entry); });
    auto& house = Asleep("House");
    Asleep("Door", &house);
    At(house).WhenWoken = [] { throw InvalidOperationError("The key is lost"); };
    house.SetActive(true);
    // The sink refers to the local log, so the old one returns before a failed ASSERT can leave
    // the test.
    Log::SetSink(previous);
    ASSERT_EQ(log.size(), 1u);
    EXPECT_EQ(log[0].Text, "The key is lost");
    EXPECT_EQ(log[0].Context, "House (Witness)");
    EXPECT_EQ(TakeStory().back(), "Door enabled");
}

TEST_F(LifeCycleTest, ParentChangedReachesEverythingBelow)
{
    auto& garden = Asleep("Garden");
    auto& house = Asleep("House");
    Asleep("Door", &house);
    // All of these are asleep and are told nevertheless. House keeps its place in the world, so
    // its local position becomes (3, 2) - (1, 1) = (2, 1).
    house.GetTransform().SetPosition({ 3, 2, 0 });
    garden.GetTransform().SetPosition({ 1, 1, 0 });
    house.SetParent(&garden);
    EXPECT_EQ(TakeStory(), (Lines { "House parent changed", "Door parent changed" }));
    EXPECT_EQ(house.GetTransform().GetPosition(), Vector3(3, 2, 0));
    EXPECT_EQ(house.GetTransform().GetLocalPosition(), Vector3(2, 1, 0));
}

TEST_F(LifeCycleTest, ACopyIsAsleepAndItsReferencesTurnToTheCopy)
{
    struct Knob : Component {
        Ref<SceneObject> Door;
        Ref<Knob> Inside;
        Ref<SceneObject> Garden;
        static void Describe(TypeBuilder<Knob>& type)
        {
            // Describing the fields is what lets a copy find the references and turn them.
            type.Field("Door", &Knob::Door).Field("Inside", &Knob::Inside).Field("Garden", &Knob::Garden);
        }
    };
    // The type is local to this test and so is registered by hand; being static, that happens once
    // even when the test is repeated.
    static const Detail::TypeRegistration<Knob> registration("Knob");
    auto& garden = Asleep("Garden");
    auto& house = Asleep("House");
    auto& door = Asleep("Door", &house);
    auto& knob = door.Add<Knob>();
    knob.Door = &door;
    knob.Inside = &door.Add<Knob>();
    knob.Garden = &garden;
    house.SetActive(true);
    TakeStory();

    // The original is awake, but the copy belongs to no scene yet and stays silent until it is
    // placed.
    auto copy = house.Clone();
    EXPECT_EQ(TakeStory(), Lines());
    auto& placed = SceneObject::Place(std::move(copy));
    EXPECT_EQ(TakeStory(), (Lines { "House wakes", "House enabled", "Door wakes", "Door enabled" }));
    // Components come in the order they were added, so the first is the copy of knob and the
    // second the one it points to.
    const auto knobs = placed.GetAllInChildren<Knob>();
    EXPECT_EQ(knobs[0]->Door, placed.FindChild("Door"));
    EXPECT_EQ(knobs[0]->Inside, knobs[1]);
    EXPECT_EQ(knobs[0]->Garden, &garden) << "outside the copied tree";
}

}
