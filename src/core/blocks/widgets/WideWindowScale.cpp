/*
 * Sets the scale anew on enabling and in each late update, as the animated base scale times a
 * growth that the window's width and height limit.
 */
#include "core/blocks/widgets/WideWindowScale.h"

#include "engine/SceneObject.h"
#include "engine/TypeBuilder.h"
#include "engine/graphics/Display.h"
#include "engine/ui/RectTransform.h"

#include <algorithm>

namespace Morvane::Core {

REGISTER_TYPE(WideWindowScale);

void WideWindowScale::Describe(Engine::TypeBuilder<WideWindowScale>& type)
{
    type.Field("_scale", &WideWindowScale::_scale).Field("_mostGrowth", &WideWindowScale::_mostGrowth);
}

void WideWindowScale::Apply()
{
    const float scale = _scale * FindGrowth();
    GetTransform().SetLocalScale({ scale, scale, 1 });
}

float WideWindowScale::FindGrowth() const
{
    const auto window = Engine::Vector2(Engine::Display::GetWindowSize()) / Engine::Display::GetPixelsPerStageUnit();
    const bool areCountersAbove = window.X < 2800; // else there is room for them beside the popup
    const float margin = areCountersAbove ? 250 : 160; // for them, and for the ribbon on the popup's upper edge
    const float height = GetObject().Get<Engine::RectTransform>()->GetSize().Y + 2 * margin;
    // The tightest limit wins, but never shrinks below 1. A height of 700 with margins of 250
    // needs 1200, so a window 1500 high allows 1.25 if the other limits do.
    return std::max(1.f, std::min({ window.X / Engine::Display::StageWidth, window.Y / height, _mostGrowth }));
}

}
