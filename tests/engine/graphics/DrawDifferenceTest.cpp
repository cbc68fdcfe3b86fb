/*
 * Draws the same small board twice, with another camera or flash, and checks which parts of the
 * window FindDifference wants drawn again.
 */
#include "engine/graphics/DrawDifference.h"

#include "engine/graphics/Mesh.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

namespace Morvane::Engine {

static constexpr Vector2Int WindowSize { 100, 100 };

/// Two chips before a room that hangs on the camera.
static DrawList DrawBoard(Vector2 camera, float flashAmount)
{
    DrawList list;
    DrawState state;
    state.View = list.AddView(MakeFlatView({ camera.X, camera.Y, 100, 100 }));
    const auto add = [&](const Rect& area) {
        Mesh mesh;
        mesh.Add({}, {}, area, { 0, 0, 1, 1 }, PackColor({ 1, 1, 1, 1 }));
        list.Add(state, mesh);
    };
    // The room moves along with the camera and so stands still in the window, while the chips stay
    // in the world and shift against it.
    add({ camera.X, camera.Y, 100, 100 });
    add({ 10, 45, 10, 10 });
    if (flashAmount > 0)
        state.Effect = list.AddEffect({ flashAmount, {} });
    add({ 70, 45, 10, 10 });
    return list;
}

static std::vector<RectInt> FindAreas(const DrawList& before, const DrawList& after)
{
    // No value is read as the whole window.
    return FindDifference(before, before.Batches, after, after.Batches, WindowSize, {})
        .value_or(std::vector { RectInt { 0, 0, 100, 100 } });
}

TEST(DrawDifferenceTest, WhatStaysWhereItIsSeenIsNotDrawnAnew)
{
    const DrawList still = DrawBoard({}, 0);
    EXPECT_THAT(FindAreas(still, still), testing::IsEmpty());
    // The chip covers 70 to 80 by 45 to 55, and one pixel is added on every side. With the camera
    // moved by 0.3 the first chip covers 9.7 to 20 before and after together; rounded outwards and
    // widened by one that is 8 to 21, hence the width of 13.
    const RectInt second { 69, 44, 12, 12 };
    EXPECT_THAT(FindAreas(still, DrawBoard({}, 0.5f)), testing::ElementsAre(second)) << "it flashes";
    EXPECT_THAT(FindAreas(DrawBoard({}, 0.5f), DrawBoard({}, 0.6f)), testing::ElementsAre(second));
    EXPECT_THAT(FindAreas(still, DrawBoard({ 0.3f, 0 }, 0)),
        testing::ElementsAre(RectInt { 8, 44, 13, 12 }, RectInt { 68, 44, 13, 12 }))
        << "the camera shakes";
}

}
