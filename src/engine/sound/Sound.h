#pragma once

#include "engine/Asset.h"

#include <array>
#include <cstdint>
#include <filesystem>
#include <vector>

namespace Morvane::Engine {

/// A recording, as the build makes it: stereo, 48,000 samples a second.
class Sound final : public Asset {
public:
    using Sample = std::array<int16_t, 2>;
    static constexpr int Rate = 48000;

    explicit Sound(std::vector<Sample> samples);

    /// Throws an IOError when the file is missing or holds something else.
    static std::shared_ptr<Sound> Load(const std::filesystem::path& file);

    const std::vector<Sample>& GetSamples() const { return _samples; }
    /// In seconds.
    float GetLength() const { return float(_samples.size()) / Rate; }

private:
    std::vector<Sample> _samples;
};

}
