#pragma once

#include "core/app/di/IInjectable.h"
#include "core/app/services/ScreenController.h"
#include "core/presentation/canvas/CanvasSorter.h"
#include "engine/ui/Canvas.h"

namespace Morvane::Core {

/// Fits the canvas beside it to the device: camera, distance and size of everything on it.
class CanvasController final : public CanvasSorter, public IInjectable {
public:
    enum class ForcedScalingType { None = 0, ForceTablet = 1, ForcePhone = 2 };

    static void Describe(Engine::TypeBuilder<CanvasController>& type);

private:
    void InjectDependencies(DependencyContainer& container) override;
    void OnEnabled() override;

    void UpdateCanvas();
    bool IsScaledForTablet() const;

    Engine::CanvasMode _renderMode = Engine::CanvasMode::Camera;
    ForcedScalingType _forcedScalingType = ForcedScalingType::None;

    Engine::AssetRef<ScreenController> _screen;
};

}
