/*
 * Checks where a rectangle ends up from its anchors, pivot, position and size, and that this place
 * follows a parent's size and outlasts a change of parent. All tests start from the same parent
 * and child, and those about places compare world rectangles made by GetPlace from two opposite
 * corners.
 */
#include "engine/ui/RectTransform.h"

#include "engine/World.h"

#include <gtest/gtest.h>

namespace Morvane::Engine {

class RectTransformTest : public testing::Test {
protected:
    static RectTransform& Create(SceneObject* parent = nullptr)
    {
        return SceneObject::Create("Rectangle", parent).Add<RectTransform>();
    }

    static Rect GetPlace(const RectTransform& rectangle)
    {
        const auto corners = rectangle.GetWorldCorners();
        return Rect::Between(corners[0].Flat(), corners[2].Flat());
    }

    World _world;
    // Members are initialised in the order of their declaration, so the world has to stand before
    // both rectangles and the parent before the child.
    RectTransform& _parent = Create();
    RectTransform& _child = Create(&_parent.GetObject());
};

TEST_F(RectTransformTest, HangsByItsAnchors)
{
    _parent.SetSizeDelta({ 200, 100 });
    _parent.SetPosition({ 1000, 1000 });
    // The parent covers 900 to 1100 by 950 to 1050. In the second case the anchor is its corner
    // (1100, 1050); 5 inwards lies the pivot at (1095, 1045), the child's own upper right corner,
    // so the child begins at (1075, 1035).
    const struct {
        Vector2 AnchorMin, AnchorMax, Pivot, Position, Size;
        Rect Place;
    } cases[] = {
        { { 0.5f, 0.5f }, { 0.5f, 0.5f }, { 0.5f, 0.5f }, { 10, 0 }, { 20, 20 }, { 1000, 990, 20, 20 } },
        { { 1, 1 }, { 1, 1 }, { 1, 1 }, { -5, -5 }, { 20, 10 }, { 1075, 1035, 20, 10 } },
        { { 0, 0 }, { 1, 1 }, { 0.5f, 0.5f }, { 0, 0 }, { -20, -10 }, { 910, 955, 180, 90 } },
        { { 0, 0 }, { 1, 0 }, { 0.5f, 0 }, { 0, 4 }, { 0, 30 }, { 900, 954, 200, 30 } },
    };
    // The same child serves every case, so each one sets all five values.
    for (const auto& each : cases) {
        _child.SetAnchorMin(each.AnchorMin);
        _child.SetAnchorMax(each.AnchorMax);
        _child.SetPivot(each.Pivot);
        _child.SetAnchoredPosition(each.Position);
        _child.SetSizeDelta(each.Size);
        EXPECT_EQ(GetPlace(_child), each.Place);
    }
}

TEST_F(RectTransformTest, FollowsItsParentsSizeAtAnyDepth)
{
    RectTransform& grandchild = Create(&_child.GetObject());
    for (RectTransform* rectangle : { &_child, &grandchild }) {
        rectangle->SetAnchorMin({ 0, 0 });
        // With stretched anchors the offsets are fixed margins: each level loses 30 in width and
        // 20 in height, so 300 by 300 becomes 270 by 280 and then 240 by 260.
        rectangle->SetAnchorMax({ 1, 1 });
        rectangle->SetOffsetMin({ 10, 10 });
        rectangle->SetOffsetMax({ -20, -10 });
    }
    _parent.SetSizeDelta({ 300, 300 });
    EXPECT_EQ(grandchild.GetSize(), (Vector2 { 240, 260 }));
    _parent.SetSizeDelta({ 200, 200 });
    EXPECT_EQ(grandchild.GetSize(), (Vector2 { 140, 160 }));

    grandchild.SetSize({ 50, 60 });
    EXPECT_EQ(grandchild.GetSize(), (Vector2 { 50, 60 }));
}

TEST_F(RectTransformTest, KeepsItsPlaceInTheWorldWhenItGetsAnotherParent)
{
    _parent.SetPosition({ 50, 70 });
    _child.SetAnchorMin({ 1, 1 });
    _child.SetAnchorMax({ 1, 1 });
    const Rect place = GetPlace(_child);
    _child.GetObject().SetParent(&Create().GetObject());
    EXPECT_EQ(GetPlace(_child), place);
}

}
