/*
 * Fits its object to the window after each update. A rectangle only gets the window's width in
 * stage units; a sprite is scaled to the height that the main camera sees, and filled up with
 * mirror images at the sides.
 */
#include "engine/graphics/ScreenCover.h"

#include "engine/SceneObject.h"
#include "engine/Transform.h"
#include "engine/TypeBuilder.h"
#include "engine/graphics/Camera.h"
#include "engine/graphics/Display.h"
#include "engine/graphics/SpriteRenderer.h"
#include "engine/ui/RectTransform.h"

#include <cmath>
#include <limits>

namespace Morvane::Engine {

REGISTER_TYPE(ScreenCover);

void ScreenCover::Describe(TypeBuilder<ScreenCover>& type)
{
    type.LateOrder(std::numeric_limits<int>::max()); // after whatever moves the camera
}

void ScreenCover::OnLateUpdate()
{
    if (auto* rectangle = GetTransform().As<RectTransform>())
        return rectangle->SetWidth(float(Display::GetWindowSize().X) / Display::GetPixelsPerStageUnit());
    const auto camera = Camera::GetMain();
    const auto renderer = GetObject().Get<SpriteRenderer>();
    if (!camera || !renderer)
        return;
    const Vector2 visible = camera->GetVisibleSize();
    const Vector2 size = renderer->GetSize();
    const float scale = visible.Y / size.Y;
    GetTransform().SetLocalScale({ scale, scale, 1 });
    // If 20 by 10 is visible and the picture is 4 by 5, the scale is 2 and the picture 8 wide. (20
    // / 8 - 1) / 2 = 0.75 is rounded up to one image on each side, 24 in all.
    renderer->SetMirrorImages(int(std::ceil(std::max(0.f, visible.X / (size.X * scale) - 1) / 2)));
}

}
