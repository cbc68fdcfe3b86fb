/*
 * Curves are checked at their keys, between them and outside their range, then the easings that
 * map 0 to 1 onto a course of values. Expected numbers come from the closed formulas where there
 * is one, and from bounds where only the shape matters. An easing can also wrap a curve, which
 * ties the two together.
 */
#include "engine/Curve.h"
#include "engine/Easing.h"

#include <gtest/gtest.h>

#include <cmath>

namespace Morvane::Engine {

TEST(CurveTest, PassesItsKeysAndStandsStillOutside)
{
    const Curve flat({ { 0, 0 }, { 10, 1 } });
    EXPECT_EQ(flat.Evaluate(-1), 0);
    EXPECT_EQ(flat.Evaluate(11), 1);
    // Flat tangents at both ends give 3p² - 2p³, for example 0.1875 - 0.03125 = 0.15625 at a
    // quarter of the way.
    for (const float part : { 0.f, 0.25f, 0.5f, 0.9f })
        EXPECT_NEAR(flat.Evaluate(part * 10), 3 * part * part - 2 * part * part * part, 1e-5f);
    EXPECT_NEAR(Curve::Linear(1, 2, 3, 6).Evaluate(1.5f), 3, 1e-5f);
    EXPECT_EQ(Curve().Evaluate(1), 0);
}

/// Whatever changes by the last bit only is drawn anew in each frame.
TEST(CurveTest, StandsStillBetweenEqualKeys)
{
    const Curve still({ { 0, 1.1f }, { 2.4f, 1.1f } });
    for (float time = 0; time < 2.4f; time += 0.01f)
        EXPECT_EQ(still.Evaluate(time), 1.1f) << time;
}

TEST(CurveTest, WeightsSayHowFarATangentIsFelt)
{
    using Weighting = Curve::Weighting;
    const auto between = [](float weight, Weighting from) {
        // Only the first key's weight and its side vary. A weight of one third acts like none,
        // while 0.9 stretches the flat start and holds the middle below 0.4.
        return Curve({ { 0, 0, 0, 0, weight, weight, from }, { 1, 1 } }).Evaluate(0.5f);
    };
    EXPECT_NEAR(between(1 / 3.f, Weighting::Out), 0.5f, 1e-5f);
    EXPECT_LT(between(0.9f, Weighting::Out), 0.4f);
    EXPECT_NEAR(between(0.9f, Weighting::In), 0.5f, 1e-5f) << "the side before the first key";
    EXPECT_EQ(Curve({ { 0, 3, 0, INFINITY }, { 1, 5 } }).Evaluate(0.99f), 3) << "a step";
}

TEST(EasingTest, AllKindsBeginAndEndWhereTheyShould)
{
    using Kind = Easing::Kind;
    // Kinds are reached by number, so one added after 37 goes unchecked until this bound is
    // raised.
    for (int kind = 0; kind <= 37; ++kind) {
        const Easing easing { Kind(kind) };
        // These two swing around their start and come back to it, so they end at 0.
        const bool returns = Kind(kind) == Kind::Shake || Kind(kind) == Kind::Punch;
        EXPECT_NEAR(easing.Evaluate(0), 0, 1e-3f) << kind;
        EXPECT_NEAR(easing.Evaluate(1), returns ? 0 : 1, 1e-5f) << kind;
    }
    EXPECT_NEAR(Easing(Kind::InQuad).Evaluate(0.5f), 0.25f, 1e-5f);
    // 1 - 0.5³ = 0.875.
    EXPECT_NEAR(Easing(Kind::OutCubic).Evaluate(0.5f), 0.875f, 1e-5f);
    EXPECT_NEAR(Easing(Kind::InOutSine).Evaluate(0.5f), 0.5f, 1e-5f);
    EXPECT_GT(Easing(Kind::OutBack).Evaluate(0.6f), 1.05f);
    EXPECT_LT(Easing(Kind::InBack).Evaluate(0.4f), -0.05f);
    EXPECT_EQ(Easing(Curve({ { 0, 0 }, { 1, 3 } })).Evaluate(1), 3);
    EXPECT_FALSE(Easing().IsEnabled());
}

}
