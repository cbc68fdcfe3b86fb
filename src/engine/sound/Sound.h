#pragma once

#include "engine/Asset.h"

#include <array>
#include <cstdint>
#include <filesystem>
#include <memory>
#include <span>
#include <vector>

struct OggOpusFile;

namespace Morvane::Engine {

class MappedFile;

/// A recording, as the build makes it: stereo, 48,000 samples a second. A SoundReader gives them.
class Sound final : public Asset {
public:
    using Sample = std::array<int16_t, 2>;
    static constexpr int Rate = 48000;
    /// So many samples come before and after a piece of music, so that it loops without a seam.
    static constexpr size_t LeadIn = 4800;

    explicit Sound(std::vector<Sample> samples);

    /// Throws an IOError when the file is missing or holds something else. It is read while it is played.
    static std::shared_ptr<Sound> Load(const std::filesystem::path& file);

    size_t GetSampleCount() const { return _count; }
    /// In seconds.
    float GetLength() const { return float(_count) / Rate; }

private:
    friend class SoundReader;

    explicit Sound(std::shared_ptr<const MappedFile> file)
        : _file(std::move(file))
    {
    }
    void TakeWave();
    void TakeCoded();
    static OggOpusFile* OpenCoded(std::span<const std::byte> bytes);

    std::shared_ptr<const MappedFile> _file; ///< in which the samples lie, or …
    std::vector<Sample> _made; ///< … here
    std::span<const Sample> _plain;
    std::span<const std::byte> _coded; ///< in place of plain samples: music, with its lead-in
    size_t _count = 0;
};

}
