#pragma once

#include <cstdint>
#include <string>

namespace Morvane::Engine {

/// What the device tells about itself. An unknown text is "unknown", an unknown number -1.
struct DeviceFacts {
    static DeviceFacts Read();

    std::string Model;
    std::string Name;
    std::string OperatingSystem;
    int64_t MemoryMegabytes = -1;
    int64_t FreeDiskMegabytes = -1; ///< where the game saves

    std::string Processor;
    int ProcessorMegahertz = -1;
    int ProcessorCount = -1;

    std::string Graphics; ///< known while there is a window
    std::string GraphicsVersion;
    int64_t GraphicsMegabytes = -1;
    int ShaderVersion = -1; ///< 330 for 3.30

    float BatteryLevel = -1; ///< from 0 to 1
    std::string BatteryStatus;
};

}
