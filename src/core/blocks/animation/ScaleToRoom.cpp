/*
 * Scales its object each frame towards the scale at which its content fits the parent's height.
 * `FindScale` gives the goal, `OnMotion` decides how fast and whether yet to follow it, and `Show`
 * applies the result.
 */
#include "core/blocks/animation/ScaleToRoom.h"

#include "engine/Clock.h"
#include "engine/TypeBuilder.h"
#include "engine/ui/RectTransform.h"

#include <algorithm>
#include <cmath>
#include <utility>

namespace Morvane::Core {

REGISTER_TYPE(ScaleToRoom);

void ScaleToRoom::Describe(Engine::TypeBuilder<ScaleToRoom>& type)
{
    type.Field("_height", &ScaleToRoom::_height)
        .Field("_smallest", &ScaleToRoom::_smallest)
        .Field("_largest", &ScaleToRoom::_largest)
        .Field("_patience", &ScaleToRoom::_patience);
}

// With patience it begins hidden and grows only after the room has rested.
void ScaleToRoom::OnStart() { Show(_patience > 0 ? 0 : FindScale()); }

void ScaleToRoom::OnMotion()
{
    const float delta = Engine::Clock::GetDelta();
    const float wanted = FindScale();
    _restTime = wanted == std::exchange(_wanted, wanted) ? _restTime + delta : 0;
    // Until then it may shrink but not grow: at scale 0.5, a wanted 0.8 keeps 0.5, while a wanted
    // 0.3 is followed.
    const float target = _restTime < _patience ? std::min(_scale, wanted) : wanted;
    const float haste = target < _scale ? 20 : 7; // what comes into its room isn't covered for long
    const float near = target == 0 ? _smallest / 2 : _largest * 0.002f; // no speck is left of what has no room
    const float way = target - _scale;
    // The exponential covers the same share of the way in the same time at any frame rate, but
    // never quite arrives, hence the jump when near.
    if (way != 0)
        Show(std::abs(way) < near ? target : _scale + way * (1 - std::exp(-delta * haste)));
}

float ScaleToRoom::FindScale() const
{
    // The parent must be a rectangle, or the cast throws.
    const auto& room = dynamic_cast<const Engine::RectTransform&>(*GetTransform().GetParent());
    const float scale = std::min(room.GetSize().Y / _height, _largest);
    return scale < _smallest ? 0 : scale;
}

void ScaleToRoom::Show(float scale)
{
    _scale = scale;
    GetTransform().SetLocalScale({ scale, scale, scale });
    // The children are switched off, not this object, which must go on watching the room.
    for (const auto& content : GetObject().GetChildren())
        content->SetActive(scale > 0);
}

}
