/*
 * Derives the camera's orthographic size from the screen's height, the reference pixels per unit
 * and a zoom, and raises an event when it changes.
 */
#include "core/blocks/canvas/AdaptiveCameraController.h"

#include "engine/TypeBuilder.h"
#include "engine/graphics/Camera.h"

#include <algorithm>

namespace Morvane::Core {

REGISTER_TYPE(AdaptiveCameraController);

void AdaptiveCameraController::Describe(Engine::TypeBuilder<AdaptiveCameraController>& type)
{
    type.Field("_referenceWidth", &AdaptiveCameraController::_referenceWidth)
        .Field("_referenceHeight", &AdaptiveCameraController::_referenceHeight);
}

void AdaptiveCameraController::OnScreenSizeChanged(Engine::Camera& camera)
{
    // The size is half the visible height in units: 2360 pixels at 100 per unit and zoom 1 give
    // 11.8.
    const float size = float(GetScreen().GetSize().Y) / (2 * GetScreen().GetSettings().ReferencePPU * GetZoom());
    if (size == camera.GetOrthographicSize())
        return;
    camera.SetOrthographicSize(size);
    OrthographicSizeChanged.Raise();
}

float AdaptiveCameraController::GetZoom() const
{
    // Both pairs are sorted, so turning the screen doesn't change the zoom.
    const auto [screenShort, screenLong] = std::minmax({ GetScreen().GetSize().X, GetScreen().GetSize().Y });
    const auto [shortSide, longSide] = std::minmax({ _referenceWidth, _referenceHeight });
    const float aspect = float(screenLong) / float(screenShort);
    const float referenceAspect = float(longSide) / float(shortSide);
    const float zoom = float(screenShort) / float(shortSide);
    const float excess = referenceAspect / aspect;
    // For a screen of 1500 by 2000 the zoom of 0.915 is divided by 1.079 + 0.106, which gives
    // about 0.77 and so a larger view. A longer screen keeps the zoom of its short side.
    return excess > 1 ? zoom / (excess + (referenceAspect - aspect)) : zoom;
}

}
