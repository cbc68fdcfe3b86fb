#include "engine/sound/SoundReader.h"

#include <opusfile.h>

#include <algorithm>

namespace Morvane::Engine {

void SoundReader::Closer::operator()(OggOpusFile* file) const { op_free(file); }

SoundReader::SoundReader(const Sound& sound)
    : _coded(sound._coded.empty() ? nullptr : Sound::OpenCoded(sound._coded))
    , _ready(sound._plain)
{
}

/// A damaged place is silent.
void SoundReader::Decode(size_t at)
{
    constexpr size_t LongestPacket = Sound::Rate * 120 / 1000;
    if (at != _first + _ready.size() || _decoded.empty())
        op_pcm_seek(_coded.get(), ogg_int64_t(at + Sound::LeadIn));
    _decoded.assign(LongestPacket, {});
    const int count = op_read_stereo(_coded.get(), _decoded.data()->data(), int(2 * LongestPacket));
    _ready = std::span(_decoded).first(count > 0 ? size_t(count) : LongestPacket);
    _first = at;
}

}
