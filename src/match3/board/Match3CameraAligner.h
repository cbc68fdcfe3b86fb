#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IDisposable.h"
#include "engine/Event.h"
#include "engine/Vector.h"

#include <optional>

namespace Morvane::Engine {
class Camera;
}

namespace Morvane::Match3 {

/// Places the board's camera so that this object, an anchor on the camera's canvas, stands over a point of the world.
/// In a rectangle with a size the board is shown as large as that allows.
class Match3CameraAligner final : public Core::BaseBehaviour, public Core::IDisposable {
public:
    static void Describe(Engine::TypeBuilder<Match3CameraAligner>& type);

    void SetOffset(Engine::Vector3 offset);
    /// Of what is to be seen, with its frame.
    void SetBoardSize(Engine::Vector2 size);

    /// With the camera's place after each alignment.
    Engine::Event<Engine::Vector3> CameraPositionUpdated;

private:
    void Dispose() override;
    void OnWake() override;
    void OnEnabled() override;
    void OnLateUpdate() override;

    void Align();
    float FindZoom() const;

    Engine::Vector3 _offset;
    Engine::Vector2 _boardSize;
    std::optional<uint32_t> _displayVersion; ///< of the last alignment
    Engine::Ref<Engine::Camera> _camera;
};

}
