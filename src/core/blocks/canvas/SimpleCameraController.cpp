/*
 * Sets the camera's orthographic size from the current screen size, leaving the calculation itself
 * to the screen controller.
 */
#include "core/blocks/canvas/SimpleCameraController.h"

#include "engine/TypeBuilder.h"
#include "engine/graphics/Camera.h"

namespace Morvane::Core {

REGISTER_TYPE(SimpleCameraController);

void SimpleCameraController::OnScreenSizeChanged(Engine::Camera& camera)
{
    camera.SetOrthographicSize(GetScreen().CalculateGenericOrtho(GetScreen().GetSize()));
}

}
