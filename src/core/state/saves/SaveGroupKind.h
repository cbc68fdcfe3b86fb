#pragma once

namespace Morvane::Core {

/// Each stands for one save file. `Version` tells which release wrote the others, and has no objects.
enum class SaveGroupKind {
    Global = 0,
    Location = 1,
    Match3 = 2,
    Settings = 3,
    Loading = 4,
    Localization = 5,
    Version = 6,
    Core = 7,
    Project = 8
};

}
