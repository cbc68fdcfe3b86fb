#pragma once

namespace Morvane::Match3 {

/// Who comes when in the late update, after everybody else. The random draws of a level depend on it.
enum class BoardLateOrder {
    ChipMover = 1,
    ChipEntry, ///< shows the new ones where they are by now
    Gravity,
    Match,
    Shuffle,
    GridZone,
    FieldStabilization, ///< asks whether the board has settled
    ExplosionEffect,
    Camera, ///< what is anchored to it follows in the same frame
};

}
