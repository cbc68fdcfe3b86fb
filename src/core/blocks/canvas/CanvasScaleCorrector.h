#pragma once

#include "core/app/BaseBehaviour.h"
#include "engine/Vector.h"

#include <optional>

namespace Morvane::Engine {
class Canvas;
}

namespace Morvane::Core {

/// Keeps its object's size in the world, however its canvas is scaled.
class CanvasScaleCorrector final : public BaseBehaviour {
private:
    void OnWake() override;
    void OnUpdate() override { Correct(); }
    void Correct();

    Engine::Ref<Engine::Canvas> _canvas;
    std::optional<Engine::Vector3> _canvasScale; ///< the last one that was made up for
};

}
