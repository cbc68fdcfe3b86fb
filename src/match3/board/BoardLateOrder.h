#pragma once

namespace Morvane::Match3 {

/// Who comes when in the late update: chips move, gravity, matches, shuffle, zones, and last the question whether the
/// board has settled. The random draws of a level depend on it.
enum class BoardLateOrder {
    ChipMover = 10,
    Gravity = 20,
    Match = 30,
    Shuffle = 40,
    GridZone = 50,
    FieldStabilization = 60,
    ExplosionEffect = 70,
};

}
