/*
 * Loads the sounds that the build has made and reads them sample by sample through SoundReader.
 * Broken files must end in an IOError and not in a shorter sound. Music is judged by the steps
 * between neighbouring samples, since its decoded values are not known in advance.
 */
#include "engine/sound/SoundReader.h"

#include "engine/Error.h"
#include "engine/graphics/TestContent.h"
#include "support/TemporaryFolder.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <cmath>

namespace Morvane::Engine {

TEST(SoundTest, ReadsWhatTheBuildHasMadeAndNothingElse)
{
    const auto coin = GetTestContent() / "sounds/coin.wav";
    const auto sound = Sound::Load(coin);
    // The header takes 44 bytes and everything behind it is samples.
    EXPECT_EQ(sound->GetSampleCount() * sizeof(Sound::Sample), std::filesystem::file_size(coin) - 44);
    EXPECT_GT(sound->GetLength(), 0.1f);

    const TemporaryFolder folder;
    for (const char* name : { "coin.wav", "prize.opus" })
        for (const size_t length : { 0, 30, 44, 2000 }) {
            const auto damaged = folder.Path / name;
            // Copied afresh for each length, because the round before has cut the file. For the
            // WAV the lengths mean no bytes, half a header, a header without samples and samples
            // that break off.
            std::filesystem::copy_file(
                GetTestContent() / "sounds" / name, damaged, std::filesystem::copy_options::overwrite_existing);
            std::filesystem::resize_file(damaged, length);
            EXPECT_THROW(Sound::Load(damaged), IOError) << name << ' ' << length;
        }
    EXPECT_THROW(Sound::Load(folder.Path / "missing.wav"), IOError);
}

static int GetStep(Sound::Sample first, Sound::Sample second)
{
    // The larger difference of the two channels, so that a click on one side is enough.
    return std::max(std::abs(first[0] - second[0]), std::abs(first[1] - second[1]));
}

TEST(SoundTest, MusicLoopsWithoutASeam)
{
    const auto music = Sound::Load(GetTestContent() / "sounds/level.opus");
    SoundReader reader(*music);
    const size_t end = music->GetSampleCount();
    int largest = 0;
    // The last second shows how far neighbouring samples lie apart in this music. The step from
    // the last sample back to the first may not be larger than that.
    for (size_t at = end - Sound::Rate; at + 1 < end; ++at)
        largest = std::max(largest, GetStep(reader.Get(at), reader.Get(at + 1)));
    // With silence at the end the comparison below would say nothing about the seam.
    EXPECT_GT(largest, 0) << "it sounds to the end";
    EXPECT_LE(GetStep(reader.Get(end - 1), reader.Get(0)), largest);
}

TEST(SoundTest, MusicCanBeTakenUpAnywhere)
{
    const auto home = Sound::Load(GetTestContent() / "sounds/home.opus");
    SoundReader inOrder(*home);
    SoundReader fromThere(*home);
    // A few samples beyond a full second, so that reading doesn't begin at a round place.
    constexpr size_t There = 3 * Sound::Rate + 17;
    // One reader comes here through everything before it and the other jumps. Both must then
    // agree, up to 60 of 32767 steps.
    for (size_t at = 0; at < There; ++at)
        inOrder.Get(at);
    for (size_t at = There; at < There + 5000; ++at)
        ASSERT_LE(GetStep(inOrder.Get(at), fromThere.Get(at)), 60) << at; // its own noise
}

}
