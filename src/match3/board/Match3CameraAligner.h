#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IDisposable.h"
#include "engine/Event.h"
#include "engine/Vector.h"

namespace Morvane::Engine {
class Camera;
}

namespace Morvane::Match3 {

/// Places the board's camera so that this object, an anchor on the camera's canvas, stands over a point of the world.
class Match3CameraAligner final : public Core::BaseBehaviour, public Core::IDisposable {
public:
    static void Describe(Engine::TypeBuilder<Match3CameraAligner>& type);

    void SetOffset(Engine::Vector3 offset);

    /// With the camera's place after each alignment.
    Engine::Event<Engine::Vector3> CameraPositionUpdated;

private:
    void Dispose() override;
    void OnWake() override;
    void OnEnabled() override;

    void Align();
    void OnAnchorMoved(Engine::Transform&) { Align(); }
    void OnCanvasesWillRender();

    Engine::Vector3 _offset;
    Engine::Ref<Engine::Camera> _camera;
};

}
