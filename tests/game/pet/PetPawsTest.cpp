/*
 * Checks by numbers alone, with no scene, which paw reaches for a toy and how far.
 */
#include "game/pet/PetPaws.h"

#include <gtest/gtest.h>

namespace Morvane::Game {

TEST(PetPawsTest, ThePawOnTheToysSideReachesForIt)
{
    PetPaws paws;
    const auto play = [&](std::optional<Engine::Vector2> toy) {
        // Sixty steps of a sixtieth make one second, in which a paw must settle, also on its way
        // back to rest.
        for (int i = 0; i < 60; ++i)
            paws.Move(toy, 1, 1 / 60.f);
    };
    play(Engine::Vector2 { -0.5f, 0.4f });
    const float low = paws.GetLeft().X;
    EXPECT_LT(low, -30) << "forwards";
    EXPECT_LT(paws.GetLeft().Z, 0) << "and outwards";
    EXPECT_EQ(paws.GetRight(), Engine::Vector3());

    play(Engine::Vector2 { -0.5f, 1.2f });
    EXPECT_LT(paws.GetLeft().X, low - 15) << "higher";

    play(Engine::Vector2 { 0.5f, 0.4f });
    EXPECT_LT(paws.GetRight().X, -30);
    EXPECT_NEAR(paws.GetLeft().X, 0, 0.1f);

    play({});
    EXPECT_NEAR(paws.GetRight().X, 0, 0.1f) << "nothing to catch";
}

}
