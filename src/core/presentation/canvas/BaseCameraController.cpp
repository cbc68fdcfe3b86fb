/*
 * Compares the screen size with the last one handled on each update, and calls the subclass when
 * it differs.
 */
#include "core/presentation/canvas/BaseCameraController.h"

#include "core/app/di/DependencyContainer.h"
#include "engine/SceneObject.h"
#include "engine/graphics/Camera.h"

namespace Morvane::Core {

void BaseCameraController::InjectDependencies(DependencyContainer& container) { container.Resolve(_screen); }

void BaseCameraController::OnUpdate()
{
    if (_screen && _screen->GetSize() != _screenSize)
        UpdateCameraSize();
}

void BaseCameraController::UpdateCameraSize()
{
    // A size without height is not remembered either, so later updates try again.
    if (!_screen || _screen->GetSize().Y <= 0)
        return;
    _screenSize = _screen->GetSize();
    OnScreenSizeChanged(*GetObject().Get<Engine::Camera>());
}

}
