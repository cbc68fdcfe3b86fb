#pragma once

#include "core/presentation/canvas/BaseCameraController.h"
#include "engine/Event.h"

namespace Morvane::Core {

/// Shows the playfield as it was drawn for a reference screen, and more around it on a screen that is less long.
class AdaptiveCameraController final : public BaseCameraController {
public:
    static void Describe(Engine::TypeBuilder<AdaptiveCameraController>& type);

    Engine::Event<> OrthographicSizeChanged;

private:
    void OnEnabled() override { UpdateCameraSize(); }
    void OnScreenSizeChanged(Engine::Camera& camera) override;
    float GetZoom() const;

    int _referenceWidth = 1640;
    int _referenceHeight = 2360;
};

}
