/*
 * Poses the kitten and checks where its vertices go and which points of the world touch it.
 * CountWay compares the posed vertices with those of the model, while Contains and GetBounds
 * answer for the object as it is placed, scaled and turned in the world.
 */
#include "engine/models/ModelRenderer.h"

#include "engine/Transform.h"
#include "support/SceneTest.h"

namespace Morvane::Engine {

class ModelRendererTest : public SceneTest {
protected:
    /// How far the last pose has moved the middle of a part.
    float CountWay(const std::string& part)
    {
        // Averages over the part's indices, so a vertex used by several triangles counts several
        // times, and moves in opposite directions cancel out. The part must exist and have
        // indices. The object's place and scale do not enter: at rest the way is 0 although the
        // kitten is scaled by 2.
        const auto& model = *Kitten.GetModel();
        const auto& found = *model.FindPart(part);
        Vector3 way;
        for (uint32_t i = 0; i < found.IndexCount; ++i) {
            const uint32_t vertex = model.Indices[found.FirstIndex + i];
            way += Kitten.GetVertices()[vertex].Position - model.Vertices[vertex].Position;
        }
        return (way / float(found.IndexCount)).Length();
    }

    ModelRenderer& Kitten = *Load(R"({ "name": "Kitten", "position": [ 3, 2 ], "scale": [ 2, 2, 2 ],
        "components": [ { "type": "ModelRenderer", "model": "models/kitten" } ] })")
                                 .Get<ModelRenderer>();
};

TEST_F(ModelRendererTest, ATurnedBoneTakesAlongWhatHangsOnIt)
{
    EXPECT_NEAR(CountWay("Mouth"), 0, 1e-4f);

    Kitten.SetBone(Kitten.GetModel()->FindBone("Head"), Quaternion::FromEuler({ 0, 40, 0 }));
    EXPECT_GT(CountWay("Mouth"), 0.2f);
    EXPECT_NEAR(CountWay("ToesLeft"), 0, 1e-4f);
}

TEST_F(ModelRendererTest, IsTouchedWhereItIsSeen)
{
    // With the object at (3, 2) and scale 2, the forehead at (3, 4.8) is (0, 1.4) in the body's
    // own measure.
    const struct {
        Vector2 Point;
        bool IsTouched;
    } cases[] = {
        { { 3, 3 }, true }, // its chest
        { { 3, 4.8f }, true }, // its forehead
        { { 3, 1.7f }, false }, // below its feet
        { { 1.6f, 3 }, false }, // beside it, but within its area
        { { 0, 0 }, false },
    };
    for (const auto& each : cases)
        EXPECT_EQ(Kitten.Contains(each.Point), each.IsTouched) << each.Point.X << " " << each.Point.Y;
}

TEST_F(ModelRendererTest, ItTurnsWithItsObject)
{
    // Both points are 1.3 away from the axis at x = 3, so half a turn swaps them.
    const Vector2 tail { 4.3f, 3 };
    const Vector2 otherSide { 1.7f, 3 };
    EXPECT_TRUE(Kitten.Contains(tail));
    EXPECT_FALSE(Kitten.Contains(otherSide));
    Kitten.GetTransform().SetRotation(Quaternion::FromEuler({ 0, 180, 0 }));
    EXPECT_FALSE(Kitten.Contains(tail));
    EXPECT_TRUE(Kitten.Contains(otherSide));
    EXPECT_TRUE(Kitten.GetBounds().Contains(otherSide));
}

}
