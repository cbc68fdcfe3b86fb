#include "engine/sound/Sound.h"

#include "engine/Error.h"
#include "engine/platform/MappedFile.h"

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
    static_assert(sizeof(WaveHead) == 44);

    bool IsPlayable(const WaveHead& head)
    {
        return std::memcmp(head.Riff, "RIFF", 4) == 0 && std::memcmp(head.Kind, "WAVEfmt ", 8) == 0 &&
            std::memcmp(head.Data, "data", 4) == 0 && head.FormLength == 16 && head.Coding == 1 && head.Channels == 2 &&
            head.Rate == Sound::Rate && head.BitsPerChannel == 16;
    }

}

Sound::Sound(std::shared_ptr<const MappedFile> file, std::span<const Sample> samples)
    : _file(std::move(file))
    , _samples(samples)
{
}

Sound::Sound(std::vector<Sample> samples)
    : _made(std::move(samples))
    , _samples(_made)
{
}

void Sound::LetGoOfPlayed() const
{
    if (_file)
        _file->LetGo();
}

std::shared_ptr<Sound> Sound::Load(const std::filesystem::path& path)
{
    const auto file = std::make_shared<MappedFile>(path);
    const auto bytes = file->GetBytes();
    WaveHead head {};
    if (bytes.size() >= sizeof(head))
        std::memcpy(&head, bytes.data(), sizeof(head));
    if (!IsPlayable(head) || head.DataLength > bytes.size() - sizeof(head))
        throw IOError(path.string() + ": not a plain wave file in stereo with 16 bits and 48,000 samples a second");
    const auto* first = reinterpret_cast<const Sample*>(bytes.data() + sizeof(head));
    return std::shared_ptr<Sound>(new Sound(file, { first, head.DataLength / sizeof(Sample) }));
}

}
