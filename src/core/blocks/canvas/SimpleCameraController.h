#pragma once

#include "core/presentation/canvas/BaseCameraController.h"

namespace Morvane::Core {

/// Shows the same width of the world on every screen.
class SimpleCameraController final : public BaseCameraController {
private:
    void OnScreenSizeChanged(Engine::Camera& camera) override;
};

}
