#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInitable.h"
#include "engine/Event.h"
#include "engine/Vector.h"

#include <limits>

namespace Morvane::Match3 {

/// Moves its object towards a point of the world, faster and faster. Enabled exactly while it moves.
class ChipMover final : public Core::BaseBehaviour, public Core::IInitable {
public:
    static void Describe(Engine::TypeBuilder<ChipMover>& type);

    /// A movement that runs already goes on to the new point with its speed; only the last call is told of its end.
    void MoveTo(Engine::Vector3 target, Engine::Handler<> stopped);
    void StopMovement();
    bool IsMoving() const { return IsEnabled(); }

    float GetCurrentSpeed() const { return _currentSpeed; }
    void SetCurrentSpeed(float speed);
    /// Back to the speed of a chip that begins to fall.
    void ResetParameters() { SetCurrentSpeed(_speed); }

private:
    void Init() override;
    void OnLateUpdate() override;

    float _speed = 1;
    float _acceleration = 0;
    float _maxSpeed = std::numeric_limits<float>::max();

    float _currentSpeed = 0;
    Engine::Vector3 _target;
    Engine::Handler<> _stopped;
};

}
