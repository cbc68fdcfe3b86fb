/*
 * Spreads children evenly along a circle within the padding. Arrange does its work in the vertical
 * call, takes the radius from the smaller side and adds one step to the angle for each child.
 */
#include "core/blocks/widgets/RadialLayoutGroup.h"

#include "engine/TypeBuilder.h"
#include "engine/ui/RectTransform.h"

#include <algorithm>

namespace Morvane::Core {

REGISTER_TYPE(RadialLayoutGroup);

void RadialLayoutGroup::Describe(Engine::TypeBuilder<RadialLayoutGroup>& type)
{
    type.Base<LayoutGroup>()
        .Field("_startAngle", &RadialLayoutGroup::_startAngle)
        .Field("_maxAngle", &RadialLayoutGroup::_maxAngle)
        .Field("_handleElementRotation", &RadialLayoutGroup::_handleElementRotation)
        .Field("_elementRotation", &RadialLayoutGroup::_elementRotation)
        .Field("_isClockwise", &RadialLayoutGroup::_isClockwise);
}

// The values are only stored here and take effect at the next Arrange.
void RadialLayoutGroup::SetAngles(float start, float max)
{
    _startAngle = start;
    _maxAngle = max;
}

/// With the heights, when all sizes are settled.
void RadialLayoutGroup::Arrange(Engine::Axis axis)
{
    if (axis == Engine::Axis::Horizontal)
        return;
    const auto& padding = GetPadding();
    // A left padding of 20 and a right one of 0 move the centre 10 to the right.
    const Engine::Vector3 center { (padding.Left - padding.Right) / 2, (padding.Bottom - padding.Top) / 2 };
    const float radius = std::min(GetRoom(Engine::Axis::Horizontal), GetRoom(Engine::Axis::Vertical)) / 2;
    const auto children = GetChildren();
    // Four children sharing 360 degrees stand 90 apart. Dividing by the full count keeps the last
    // child off the first one's place on a whole circle.
    const float step = _maxAngle / float(children.size()) * (_isClockwise ? -1.f : 1.f);
    float angle = _isClockwise ? -_startAngle : _startAngle;
    for (auto* child : children) {
        const auto turn = Engine::Quaternion::AroundView(angle);
        child->SetAnchoredPosition(center + turn * Engine::Vector3(radius, 0));
        child->SetLocalRotation(
            _handleElementRotation ? turn * Engine::Quaternion::FromEuler(_elementRotation) : Engine::Quaternion());
        angle += step;
    }
}

}
