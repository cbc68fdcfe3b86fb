#include "engine/sound/Sound.h"

#include "engine/Error.h"
#include "engine/graphics/TestContent.h"
#include "support/TemporaryFolder.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <vector>

namespace Morvane::Engine {

TEST(SoundTest, ReadsWhatTheBuildHasMadeAndNothingElse)
{
    const auto coin = GetTestContent() / "sounds/coin.wav";
    const auto sound = Sound::Load(coin);
    EXPECT_EQ(sound->GetSamples().size_bytes(), std::filesystem::file_size(coin) - 44);
    EXPECT_GT(sound->GetLength(), 0.1f);

    const TemporaryFolder folder;
    const auto damaged = folder.Path / "damaged.wav";
    for (const size_t length : { 0, 30, 44, 2000 }) {
        std::filesystem::copy_file(coin, damaged, std::filesystem::copy_options::overwrite_existing);
        std::filesystem::resize_file(damaged, length);
        EXPECT_THROW(Sound::Load(damaged), IOError) << length;
    }
    EXPECT_THROW(Sound::Load(folder.Path / "missing.wav"), IOError);
}

TEST(SoundTest, CanBePlayedAgainAfterItsMemoryWasFreed)
{
    const auto coin = Sound::Load(GetTestContent() / "sounds/coin.wav");
    const auto samples = coin->GetSamples();
    const std::vector<Sound::Sample> before(samples.begin(), samples.end());
    coin->LetGoOfPlayed();
    EXPECT_TRUE(std::ranges::equal(coin->GetSamples(), before));
}

}
