#pragma once

#include "engine/sound/Sound.h"

#include <memory>
#include <vector>

struct OggOpusFile;

namespace Morvane::Engine {

/// Gives the samples of a sound, which must outlive it. Music is decoded bit by bit as it is read, best in order.
class SoundReader final {
public:
    explicit SoundReader(const Sound& sound);

    Sound::Sample Get(size_t at)
    {
        if (at - _first >= _ready.size())
            Decode(at);
        return _ready[at - _first];
    }

private:
    struct Closer {
        void operator()(OggOpusFile* file) const;
    };

    void Decode(size_t at);

    std::unique_ptr<OggOpusFile, Closer> _coded; ///< none for plain samples
    std::vector<Sound::Sample> _decoded;
    std::span<const Sound::Sample> _ready;
    size_t _first = 0; ///< of the ready ones
};

}
