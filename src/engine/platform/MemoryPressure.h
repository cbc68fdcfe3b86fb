#pragma once

#include "engine/World.h"

#include <filesystem>

namespace Morvane::Engine {

/// Warns the game when the programs of this computer have to wait for memory. Older kernels don't tell that.
class MemoryPressure final : public FrameSystem {
public:
    void Watch(std::filesystem::path file = "/proc/pressure/memory") { _file = std::move(file); }

private:
    void OnArrivals() override;
    bool IsHigh() const;

    std::filesystem::path _file;
    double _nextLook = 0;
};

}
