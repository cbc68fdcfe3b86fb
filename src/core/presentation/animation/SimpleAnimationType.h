#pragma once

namespace Morvane::Core {

/// What every animated thing of the game can do.
enum class SimpleAnimationType { Show = 0, Hide = 1, Idle = 2 };

}
