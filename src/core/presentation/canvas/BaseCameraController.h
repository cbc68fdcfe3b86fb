#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInjectable.h"
#include "core/app/services/ScreenController.h"

namespace Morvane::Engine {
class Camera;
}

namespace Morvane::Core {

/// Base of what sets how much the camera beside it shows, whenever the screen has changed.
class BaseCameraController : public BaseBehaviour, public IInjectable {
protected:
    void InjectDependencies(DependencyContainer& container) override;
    void OnUpdate() override;

    void UpdateCameraSize();
    virtual void OnScreenSizeChanged(Engine::Camera& camera) = 0;

    const ScreenController& GetScreen() const { return *_screen; }

private:
    Engine::AssetRef<ScreenController> _screen;
    Engine::Vector2Int _screenSize;
};

}
