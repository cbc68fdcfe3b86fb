/*
 * Searches, paths and changes of parent are tried on one small tree of toys. The fixture loads the
 * tree afresh for each test, so a test may move or scale objects without touching the next. Two
 * toys named Car at different depths, and a box that is itself a toy, make the order and the
 * limits of a search visible.
 */
#include "core/util/SceneObjectUtils.h"

#include "core/app/BaseBehaviour.h"
#include "core/util/SceneUtils.h"
#include "engine/Error.h"
#include "engine/Transform.h"
#include "engine/TypeBuilder.h"
#include "support/SceneTest.h"

#include <gmock/gmock.h>

namespace Morvane::Core {

using namespace SceneObjectUtils;

class Toy : public BaseBehaviour { };
class ToyBox final : public Toy { };
REGISTER_TYPE(Toy);
REGISTER_TYPE(ToyBox);

class SceneObjectUtilsTest : public SceneTest {
protected:
    SceneObject& Room = Load(R"({ "name": "Room", "position": [5, 0], "components": [{ "type": "Toy" }], "children": [
        { "name": "Shelf", "children": [
            { "name": "Box", "components": [{ "type": "ToyBox" }, { "type": "Toy" }], "children": [
                { "name": "Car", "components": [{ "type": "Toy" }] } ] },
            { "name": "Bear", "components": [{ "type": "Toy" }] } ] },
        { "name": "Car", "components": [{ "type": "Toy" }] } ] })");
};

TEST_F(SceneObjectUtilsTest, AnotherHubKeepsWhatLiesBelowIt)
{
    const auto list = [&](bool includeHubs) {
        std::vector<std::string> found;
        // The first type is what is sought, the second marks a hub whose subtree is left out. Room
        // is the start and is searched itself.
        for (const auto& toy : FindComponents<Toy, ToyBox>(Room, includeHubs))
            found.push_back(GetFullPath(toy->GetObject()));
        return found;
    };
    EXPECT_THAT(list(false), testing::ElementsAre("Room", "Room/Car", "Room/Shelf/Bear"));
    // Box carries two toys but is listed once, and the car inside it stays hidden in both lists.
    // The order goes level by level, so Room/Car comes before what lies on the shelf.
    EXPECT_THAT(list(true), testing::ElementsAre("Room", "Room/Car", "Room/Shelf/Box", "Room/Shelf/Bear"));
}

TEST_F(SceneObjectUtilsTest, AWalkGoesOnBelowWhatMeetsTheCondition)
{
    // The condition decides about going deeper, not about the object itself: Box fails it, yet its
    // two toys count. With those of Room, Bear and the outer Car that makes 5.
    const auto toys =
        GetComponentsInChildrenWhile<Toy>(Room, [](const SceneObject& object) { return object.GetName() != "Box"; });
    EXPECT_EQ(toys.size(), 5u) << "all but the car in the box";
    EXPECT_EQ(SceneUtils::GetComponentsOnScene<Toy>(World->GetActiveScene()).size(), 6u);
}

TEST_F(SceneObjectUtilsTest, ObjectsAreFoundByNameAndPath)
{
    const auto& scene = World->GetActiveScene();
    EXPECT_EQ(SceneUtils::FindObjectWithPath(scene, "Room/Shelf/Bear"), &GetObject("Room/Shelf/Bear"));
    EXPECT_EQ(SceneUtils::FindObjectWithPath(scene, "/Room/"), &Room);
    EXPECT_EQ(SceneUtils::FindObjectWithPath(scene, "Shelf/Bear"), nullptr);
    EXPECT_TRUE(IsParent(Room, GetObject("Room/Shelf/Bear")));
    EXPECT_FALSE(IsParent(Room, Room));

    // The shallower Car wins, although the one in the box comes earlier in a walk that goes depth
    // first.
    EXPECT_EQ(FindChildRecursively(Room, "Car"), &GetObject("Room/Car"));
    // The path may begin at any depth below Room, unlike FindObjectWithPath, which wants it from
    // the root.
    EXPECT_EQ(FindInChildren(Room, "Box/Car"), &GetObject("Room/Shelf/Box/Car"));
    EXPECT_EQ(FindInChildren(Room, "Bear/Car"), nullptr);

    const auto& car = GetObject("Room/Shelf/Box/Car");
    EXPECT_EQ(GetFullPath(car, &GetObject("Room/Shelf")), "Box/Car");
    EXPECT_EQ(GetFullPath(car, nullptr, 2), "Box/Car");
    // Room does not lie below the car, so there is no path from one to the other.
    EXPECT_THROW(GetFullPath(Room, &car), Engine::ArgumentError);
}

TEST_F(SceneObjectUtilsTest, AMovedObjectKeepsWhatItsCallerWants)
{
    auto& bear = GetObject("Room/Shelf/Bear").GetTransform();
    Room.GetTransform().SetLocalScale({ 2, 2, 1 });
    bear.SetLocalPosition({ 3, 3, 0 });

    // KeepWorld alone would turn the doubled scale into a local 2; the helper keeps the local 1
    // instead.
    SetParentPreserveLocalScale(bear.GetObject(), nullptr, Engine::Placement::KeepWorld);
    EXPECT_EQ(bear.GetScale().X, 1);
    SetParentInheritPosition(bear.GetObject(), &Room);
    EXPECT_EQ(bear.GetPosition().X, 5);
    EXPECT_EQ(bear.GetScale().X, 2);
    for (auto* parent : { static_cast<SceneObject*>(nullptr), &Room })
        for (const auto placement : { Engine::Placement::KeepLocal, Engine::Placement::KeepWorld }) {
            // Room doubles what lies below it. On the first pass the bear leaves Room with a world
            // scale of 3 * 2 = 6, which has to stay 6 without a parent; on the third it enters
            // Room with 3 and has to stay 3.
            bear.SetLocalScale({ 3, 3, 1 });
            const float before = bear.GetScale().X;
            SetParentPreserveWorldScale(bear.GetObject(), parent, placement);
            EXPECT_FLOAT_EQ(bear.GetScale().X, before);
        }
}

}
