/*
 * Carries a view towards a target in late updates, gaining speed up to a limit. It is enabled only
 * between MoveTo and StopMovement, and tells of its stop through one handler.
 */
#include "match3/board/views/ChipMover.h"

#include "engine/Clock.h"
#include "engine/Log.h"
#include "engine/Transform.h"
#include "engine/TypeBuilder.h"
#include "match3/board/BoardLateOrder.h"

#include <algorithm>
#include <utility>

namespace Morvane::Match3 {

REGISTER_TYPE(ChipMover);

void ChipMover::Describe(Engine::TypeBuilder<ChipMover>& type)
{
    type.Field("_speed", &ChipMover::_speed)
        .Field("_acceleration", &ChipMover::_acceleration)
        .Field("_maxSpeed", &ChipMover::_maxSpeed)
        .LateOrder(int(BoardLateOrder::ChipMover));
}

void ChipMover::Init()
{
    ResetParameters();
    SetEnabled(false);
}

void ChipMover::MoveTo(Engine::Vector3 target, Engine::Handler<> stopped)
{
    // A call during a movement redirects it and keeps the speed; the former handler is dropped
    // uncalled.
    _target = target;
    _stopped = std::move(stopped);
    SetEnabled(true);
}

void ChipMover::StopMovement()
{
    SetEnabled(false);
    // Taken out before the call, so that the handler can start the next movement with MoveTo and
    // its new handler is not wiped.
    if (const auto stopped = std::exchange(_stopped, {}))
        stopped();
}

void ChipMover::SetCurrentSpeed(float speed) { _currentSpeed = std::min(speed, _maxSpeed); }

void ChipMover::OnLateUpdate()
{
    const float seconds = Engine::Clock::GetDelta();
    const float step = _currentSpeed * seconds;
    if (_currentSpeed <= 0 && _acceleration <= 0) {
        Engine::Log::Error("A chip without speed cannot fall; it is put in its place", this);
        // The handler still runs, so nobody waits for an arrival that cannot come.
        StopMovement();
        return;
    }
    SetCurrentSpeed(_currentSpeed + _acceleration * seconds);
    const auto way = _target - GetTransform().GetPosition();
    const float left = way.Length() - step;
    GetTransform().SetPosition(left > 0 ? GetTransform().GetPosition() + way.Normalized() * step : _target);
    // One frame ahead, so that what falls on from there never halts. Whoever moves the view sets its exact place.
    if (left <= _currentSpeed * seconds)
        StopMovement();
}

}
