/*
 * Sends sine tones through a Limiter and looks at the highest, the lowest and neighbouring
 * samples. The limiter keeps its state from one call to the next, so the order of the tones
 * matters: quiet, far too loud, then quiet again.
 */
#include "engine/sound/Limiter.h"

#include "engine/sound/Sound.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <cmath>
#include <numbers>
#include <vector>

namespace Morvane::Engine {

/// A low tone that begins and ends in the middle of its swing, so that the next one goes on without a corner.
static std::vector<float> Limit(Limiter& limiter, float seconds, float height)
{
    constexpr float Turn = 2 * std::numbers::pi_v<float> * 150 / Sound::Rate;
    std::vector<float> samples;
    for (int i = 0; i < int(seconds * Sound::Rate); ++i)
        samples.insert(samples.end(), 2, height * std::sin(float(i) * Turn));
    limiter.Apply(samples.data(), int(samples.size() / 2));
    return samples;
}

TEST(LimiterTest, OnlyWhatIsTooLoudIsTurnedDownAndNothingIsCutOff)
{
    Limiter limiter;
    EXPECT_NEAR(std::ranges::max(Limit(limiter, 0.1f, 0.5f)), 0.5f, 0.001f);

    const auto loud = Limit(limiter, 1, 3);
    EXPECT_NEAR(std::ranges::max(loud), Limiter::Ceiling, 0.03f);
    EXPECT_NEAR(std::ranges::min(loud), -Limiter::Ceiling, 0.03f);
    // Left and right alternate, so the sample before in the same channel is two floats back.
    // Clipped peaks would show as a sudden change.
    for (size_t i = 2; i < loud.size(); ++i)
        ASSERT_NEAR(loud[i], loud[i - 2], 0.05f) << "a corner at sample " << i / 2;

    // Two seconds in which the limiter may recover; what it does meanwhile isn't judged.
    Limit(limiter, 2, 0.5f);
    EXPECT_NEAR(std::ranges::max(Limit(limiter, 0.1f, 0.5f)), 0.5f, 0.001f) << "after the noise";
}

}
