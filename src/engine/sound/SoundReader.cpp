#include "engine/sound/SoundReader.h"

#include <opusfile.h>

#include <algorithm>
#include <array>

namespace Morvane::Engine {

void SoundReader::Closer::operator()(OggOpusFile* file) const { op_free(file); }

SoundReader::SoundReader(const Sound& sound)
    : _coded(sound._coded.empty() ? nullptr : Sound::OpenCoded(sound._coded))
    , _ready(sound._plain)
{
}

static int16_t ToSample(float height) { return int16_t(32767 * std::clamp(height, -1.f, 1.f)); }

/// A damaged place is silent.
void SoundReader::Decode(size_t at)
{
    constexpr size_t LongestPacket = Sound::Rate * 120 / 1000;
    if (at != _first + _ready.size() || _decoded.empty())
        op_pcm_seek(_coded.get(), ogg_int64_t(at + Sound::LeadIn));
    // Asked for whole numbers, the library would add a noise that costs half as much again, and that nobody hears.
    std::array<float, 2 * LongestPacket> decoded {};
    const int count = op_read_float_stereo(_coded.get(), decoded.data(), int(decoded.size()));
    _decoded.resize(count > 0 ? size_t(count) : LongestPacket);
    for (size_t i = 0; i < _decoded.size(); ++i)
        _decoded[i] = { ToSample(decoded[2 * i]), ToSample(decoded[2 * i + 1]) };
    _ready = _decoded;
    _first = at;
}

}
