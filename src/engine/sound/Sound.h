#pragma once

#include "engine/Asset.h"

#include <array>
#include <cstdint>
#include <filesystem>
#include <memory>
#include <span>
#include <vector>

namespace Morvane::Engine {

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

private:
    Sound(std::shared_ptr<const void> memory, std::span<const Sample> samples);

    std::shared_ptr<const void> _memory; ///< in which the samples lie
    std::span<const Sample> _samples;
};

}
