/*
 * Checks a sound file and sets up what a SoundReader needs. Load maps the file and chooses by its
 * extension: a wave file's samples are viewed where they lie, while Opus music stays coded and is
 * only measured. Either way `_count` ends up as the number of samples to play.
 */
#include "engine/sound/Sound.h"

#include "engine/Error.h"
#include "engine/platform/MappedFile.h"

#include <opusfile.h>

#include <cstring>

namespace Morvane::Engine {

namespace {

    /// The head of a wave file with nothing but samples in it.
    struct WaveHead {
        char Riff[4];
        uint32_t RestLength;
        char Kind[8];
        uint32_t FormLength;
        uint16_t Coding, Channels;
        uint32_t Rate, BytesPerSecond;
        uint16_t BytesPerSample, BitsPerChannel;
        char Data[4];
        uint32_t DataLength;
    };
    // The file's first bytes are copied straight over this struct, so padding between its fields
    // would shift all that follows.
    static_assert(sizeof(WaveHead) == 44);

    bool IsPlayable(const WaveHead& head)
    {
        return std::memcmp(head.Riff, "RIFF", 4) == 0 && std::memcmp(head.Kind, "WAVEfmt ", 8) == 0 &&
            std::memcmp(head.Data, "data", 4) == 0 && head.FormLength == 16 && head.Coding == 1 && head.Channels == 2 &&
            head.Rate == Sound::Rate && head.BitsPerChannel == 16;
    }

}

Sound::Sound(std::vector<Sample> samples)
    : _made(std::move(samples))
    , _plain(_made)
    , _count(_plain.size())
{
}

std::shared_ptr<Sound> Sound::Load(const std::filesystem::path& path)
{
    std::shared_ptr<Sound> sound(new Sound(std::make_shared<MappedFile>(path)));
    try {
        path.extension() == ".opus" ? sound->TakeCoded() : sound->TakeWave();
    } catch (const InvalidDataError& error) {
        throw IOError(path.string() + ": " + error.what());
    }
    return sound;
}

void Sound::TakeWave()
{
    const auto bytes = _file->GetBytes();
    WaveHead head {};
    if (bytes.size() >= sizeof(head))
        std::memcpy(&head, bytes.data(), sizeof(head));
    // A file shorter than the head leaves it all zeros, which IsPlayable refuses; hence the
    // subtraction can't wrap around.
    if (!IsPlayable(head) || head.DataLength > bytes.size() - sizeof(head))
        throw InvalidDataError("not a plain wave file in stereo with 16 bits and 48,000 samples a second");
    // An incomplete last sample is dropped: 10 bytes give 2 samples of 4 bytes.
    _count = head.DataLength / sizeof(Sample);
    _plain = { reinterpret_cast<const Sample*>(bytes.data() + sizeof(head)), _count };
}

void Sound::TakeCoded()
{
    _coded = _file->GetBytes();
    OggOpusFile* const file = OpenCoded(_coded);
    const auto length = op_pcm_total(file, -1);
    op_free(file);
    // The library reports a failure as a negative length, which this signed comparison catches as
    // well.
    if (length <= ogg_int64_t(2 * LeadIn))
        throw InvalidDataError("music without its lead-in");
    // Of 57,600 samples in the file, 48,000 count, which is one second.
    _count = size_t(length) - 2 * LeadIn;
}

OggOpusFile* Sound::OpenCoded(std::span<const std::byte> bytes)
{
    auto* const file = op_open_memory(reinterpret_cast<const unsigned char*>(bytes.data()), bytes.size(), nullptr);
    if (!file)
        throw InvalidDataError("not a sound in the Opus format");
    return file;
}

}
