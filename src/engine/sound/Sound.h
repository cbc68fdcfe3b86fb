#pragma once

#include "engine/Asset.h"

#include <array>
#include <cstdint>
#include <filesystem>
#include <memory>
#include <span>
#include <vector>

namespace Morvane::Engine {

class MappedFile;

/// A recording, as the build makes it: stereo, 48,000 samples a second.
class Sound final : public Asset {
public:
    using Sample = std::array<int16_t, 2>;
    static constexpr int Rate = 48000;

    explicit Sound(std::vector<Sample> samples);

    /// Throws an IOError when the file is missing or holds something else. It is read while it is played.
    static std::shared_ptr<Sound> Load(const std::filesystem::path& file);

    std::span<const Sample> GetSamples() const { return _samples; }
    /// In seconds.
    float GetLength() const { return float(_samples.size()) / Rate; }
    /// Frees the memory of what has been played from a file. All of it can be played again.
    void LetGoOfPlayed() const;

private:
    Sound(std::shared_ptr<const MappedFile> file, std::span<const Sample> samples);

    std::shared_ptr<const MappedFile> _file; ///< in which the samples lie, or …
    std::vector<Sample> _made; ///< … here
    std::span<const Sample> _samples;
};

}
