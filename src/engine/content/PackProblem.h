#pragma once

namespace Morvane::Engine {

/// What keeps a pack from being downloaded, as far as the player can do something about it.
enum class PackProblem {
    None,
    Connection,
    Disk, ///< it can't be kept
    WrongFile, ///< what the address has is damaged, or something else
};

}
