#include "engine/graphics/FrameRest.h"

#include "engine/graphics/FramePace.h"

#include <algorithm>
#include <utility>

namespace Morvane::Engine {

/// A picture that has stood still for so many frames is looked at less often, until it changes or somebody acts.
static constexpr int FramesUntilRest = 30;
static constexpr int QuietFramesUntilRest = 5;
static constexpr int RestMilliseconds = 50;
static constexpr int QuietRestMilliseconds = 100;
/// When nobody has acted for a while, fewer pictures are enough.
static constexpr double SecondsUntilQuiet = 15;
static constexpr int QuietFramesPerSecond = 30;
/// Then nobody seems to be there: the music fades until somebody comes back, and the pet and the chips stir less often,
/// since a frame never counts for more than a tenth of a second.
static constexpr double SecondsUntilAlone = 180;
static constexpr int AloneRestMilliseconds = 250;
// While the player works in another window, and when this one is not seen at all.
static constexpr int BackgroundFramesPerSecond = 12;
static constexpr int HiddenMilliseconds = 1000;

bool FrameRest::IsQuiet() const { return SecondsAway > SecondsUntilQuiet; }

bool FrameRest::IsAlone() const { return SecondsAway > SecondsUntilAlone; }

bool FrameRest::IsStill() const { return StillFrames >= (IsQuiet() ? QuietFramesUntilRest : FramesUntilRest); }

bool FrameRest::IsMemoryDue() { return !std::exchange(_wasQuiet, IsQuiet()) && _wasQuiet; }

bool FrameRest::IsResting() const { return IsQuiet() || IsInBackground || IsStill(); }

int FrameRest::GetMilliseconds(double secondsPassed) const
{
    if (IsHidden && StillFrames > 0)
        return HiddenMilliseconds;
    if (!IsStill())
        return GetMillisecondsLeft(secondsPassed);
    return IsAlone() ? AloneRestMilliseconds : IsQuiet() ? QuietRestMilliseconds : RestMilliseconds;
}

/// Not every screen holds the game back, and it must not take a whole processor.
int FrameRest::GetMillisecondsLeft(double secondsPassed) const
{
    return std::max(0, int((1.0 / GetFrameRate() - secondsPassed) * 1000));
}

int FrameRest::GetFrameRate() const
{
    if (IsInBackground)
        return BackgroundFramesPerSecond;
    const int rate = FramePace::FramesPerSecond;
    return IsQuiet() ? std::min(rate, QuietFramesPerSecond) : rate;
}

}
