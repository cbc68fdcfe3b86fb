/*
 * Two thousand random changes are made to four transforms that keep changing parents. After each
 * step one of them is picked, and its matrix is compared with one built from the local values
 * alone. This catches results that are remembered too long when something further up has changed.
 * The chance numbers have a fixed seed, so a failing step can be repeated.
 */
#include "engine/Transform.h"

#include "engine/World.h"

#include <gtest/gtest.h>

#include <random>

namespace Morvane::Engine {

class TransformTest : public testing::Test {
protected:
    Transform& Create() { return SceneObject::Create("Object").GetTransform(); }

    /// From the local values alone, parent by parent.
    static Matrix Compose(const Transform& transform)
    {
        const auto own =
            Matrix::Of(transform.GetLocalPosition(), transform.GetLocalRotation(), transform.GetLocalScale());
        return transform.GetParent() ? Compose(*transform.GetParent()) * own : own;
    }

    // Adds up how far the three axes and the position lie apart; equal matrices give 0.
    static float Difference(const Matrix& a, const Matrix& b)
    {
        return (a.Right - b.Right).Length() + (a.Up - b.Up).Length() + (a.Forward - b.Forward).Length() +
            (a.Position - b.Position).Length();
    }

    World _world;
};

TEST_F(TransformTest, EverythingFollowsWhatChangesAboveIt)
{
    Transform* const objects[] = { &Create(), &Create(), &Create(), &Create() };
    std::mt19937 random(7);
    const auto pick = [&](unsigned count) { return random() % count; };
    for (int step = 0; step < 2000; ++step) {
        auto& object = *objects[pick(4)];
        auto& other = *objects[pick(4)];
        // Read before the change, because the branch that changes the parent compares against it.
        const Matrix before = object.GetMatrix();
        switch (pick(6)) {
        case 0:
            object.SetLocalPosition({ float(pick(9)), float(pick(9)), 1 });
            break;
        case 1:
            object.SetLocalRotation(Quaternion::AroundView(float(pick(4)) * 30));
            break;
        case 2:
            // The same factor on all axes: uneven scales below a rotation would shear, which
            // position, rotation and scale cannot express.
            object.SetLocalScale(Vector3::One() * (pick(2) ? 1.f : 2.f));
            break;
        case 3:
            object.SetPosition({ float(pick(9)), 2, 3 });
            break;
        // Two of the six picks land here, as changes of parent are often skipped.
        default:
            // An object cannot be its own parent, nor go below one of its own descendants, which
            // would close a circle.
            if (&other == &object || other.GetObject().IsBelow(object.GetObject()))
                break;
            // One time in three the object becomes a root.
            object.GetObject().SetParent(pick(3) ? &other.GetObject() : nullptr);
            EXPECT_LT(Difference(object.GetMatrix(), before), 0.01f) << "it keeps its place below another parent";
        }
        const auto& asked = *objects[pick(4)]; // what nobody asks for in between must be right later too
        EXPECT_LT(Difference(asked.GetMatrix(), Compose(asked)), 0.01f) << "after step " << step;
    }
}

}
