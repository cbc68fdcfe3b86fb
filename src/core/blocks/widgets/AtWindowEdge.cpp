/*
 * Shifts a rectangle outwards into the space beside the stage, and again whenever the display
 * version changes.
 */
#include "core/blocks/widgets/AtWindowEdge.h"

#include "engine/SceneObject.h"
#include "engine/graphics/Display.h"
#include "engine/ui/RectTransform.h"

#include <algorithm>

namespace Morvane::Core {

REGISTER_TYPE(AtWindowEdge);

void AtWindowEdge::OnLateUpdate()
{
    if (_displayVersion != Engine::Display::GetVersion())
        Place();
}

void AtWindowEdge::Place()
{
    constexpr float Margin = 30;
    _displayVersion = Engine::Display::GetVersion();
    const float width = Engine::Display::GetPlayArea().Width / Engine::Display::GetPixelsPerStageUnit();
    // A play area 200 units wider than the stage gives 200 / 2 - 30 = 70; a narrower one gives 0.
    const float room = std::max(0.f, (width - Engine::Display::StageWidth) / 2 - Margin);

    auto& rectangle = *GetObject().Get<Engine::RectTransform>();
    const float shift = rectangle.GetAnchorMin().X < 0.5f ? -room : room;
    // Only the difference from the last shift is added, so repeated calls do not add up.
    rectangle.SetAnchoredPosition(rectangle.GetAnchoredPosition() + Engine::Vector3 { shift - _shift, 0, 0 });
    _shift = shift;
}

}
