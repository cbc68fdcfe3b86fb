/*
 * Hand-worked numbers pin down the rectangle helpers for fitting one into another, comparing
 * edges, scaling about a pivot and moving apart.
 */
#include "core/util/RectUtils.h"

#include <gtest/gtest.h>

namespace Morvane::Core {

using namespace RectUtils;

TEST(RectUtilsTest, ARectangleIsFittedIntoAnother)
{
    const Rect outer { 0, 0, 10, 10 };
    EXPECT_EQ(GetIncapsulated({ 8, 8, 4, 4 }, outer), (Rect { 6, 6, 4, 4 }));
    EXPECT_EQ(GetIncapsulated({ -5, 2, 20, 3 }, outer), (Rect { 0, 2, 10, 3 }));
    // The second vector holds half sizes: the outer box spans 0 to 10, so a half width of 2 stops
    // the centre at 8.
    EXPECT_EQ(GetIncapsulated(Bounds { { 9, 5, 0 }, { 2, 20, 1 } }, Bounds { { 5, 5, 5 }, { 5, 5, 5 } }),
        (Bounds { { 8, 5, 1 }, { 2, 5, 1 } }));
}

TEST(RectUtilsTest, EdgesAreComparedAsTheirRuleSays)
{
    const Rect unit { 0, 0, 1, 1 };
    EXPECT_FALSE(Contains(unit, unit));
    EXPECT_TRUE(Contains(unit, { 0.2f, 0.2f, 0.5f, 0.5f }));
    // The two share a strip of 0.004: at two decimals 0.996 becomes 1 and they only touch, at
    // three they overlap.
    EXPECT_FALSE(Overlaps(unit, { 0.996f, 0, 1, 1 }, 2));
    EXPECT_TRUE(Overlaps(unit, { 0.996f, 0, 1, 1 }, 3));
    EXPECT_TRUE(IsSnappedTo(unit, { 1.05f, 5, 1, 1 }, 0.1f));
}

TEST(RectUtilsTest, ScalingKeepsThePivot)
{
    EXPECT_EQ(ScaleSizeBy({ 0, 0, 2, 2 }, { 2, 2 }), (Rect { -1, -1, 4, 4 }));
    EXPECT_EQ(ScaleSizeBy({ 0, 0, 2, 2 }, { 2, 2 }, { 0, 0 }), (Rect { 0, 0, 4, 4 }));
}

TEST(RectUtilsTest, RectanglesMoveApartInADirection)
{
    EXPECT_EQ(ClosestPointInDirection({ -2, -1, 4, 2 }, { 1, 0 }), (Vector2 { 2, 0 }));
    EXPECT_EQ(ClosestPointInDirection({ -2, -1, 4, 2 }, { 0, 1 }), (Vector2 { 0, 1 }));
    // The left edge at 0 has to travel 4 to pass the other's right edge at 2 + 2.
    EXPECT_FLOAT_EQ(GetDisplacementDistance({ 0, 0, 10, 10 }, { 2, 2, 2, 2 }, { 1, 0 }), 4);
    EXPECT_EQ(GetDisplacementDistance({ 0, 0, 1, 1 }, { 5, 5, 1, 1 }, { 1, 0 }), 0);
}

}
