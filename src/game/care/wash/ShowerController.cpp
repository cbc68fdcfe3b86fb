/*
 * Moves the shower head after its target and tells listeners when to look for foam in the water.
 * Holding the tool starts sound and drops; letting go stops them and sends the target home. Each
 * late update moves the head if needed, raises BubblesDetecting, and turns the model along the
 * hose. Listeners then ask Reaches, which uses the head's new position.
 */
#include "game/care/wash/ShowerController.h"

#include "core/util/MathUtils.h"
#include "engine/Clock.h"
#include "engine/Transform.h"
#include "engine/TypeBuilder.h"
#include "engine/graphics/ParticleSystem.h"

namespace Morvane::Game {

REGISTER_TYPE(ShowerController);

void ShowerController::Describe(Engine::TypeBuilder<ShowerController>& type)
{
    type.Base<DraggedTool>()
        .Field("_waterDrops", &ShowerController::_waterDrops)
        .Field("_waterDropsLifeTime", &ShowerController::_waterDropsLifeTime)
        .Field("_audioSystemPlayer", &ShowerController::_audioSystemPlayer)
        .Field("_head", &ShowerController::_head)
        .Field("_headModel", &ShowerController::_headModel)
        .Field("_headTarget", &ShowerController::_headTarget)
        .Field("_hoseStartJoint", &ShowerController::_hoseStartJoint)
        .Field("_showerHeadMinPositionY", &ShowerController::_showerHeadMinPositionY)
        .Field("_showerHeadMaxPositionY", &ShowerController::_showerHeadMaxPositionY)
        .Field("_headMoveSpeed", &ShowerController::_headMoveSpeed)
        .Field("_showerHitBubbleRadius", &ShowerController::_showerHitBubbleRadius)
        .Field("_bubbleDetectionCountPerFrame", &ShowerController::_bubbleDetectionCountPerFrame);
}

void ShowerController::OnTransformStart()
{
    _isHeld = true;
    _audioSystemPlayer->Play();
    _waterDrops->Play();
}

void ShowerController::OnTransformComplete()
{
    _isHeld = false;
    // Only the target jumps back. The head follows at its own speed in the late updates, still
    // raising BubblesDetecting on the way.
    _headTarget->SetLocalPosition({});
    _audioSystemPlayer->Stop();
    _waterDrops->Stop();
}

void ShowerController::OnLateUpdate()
{
    constexpr float Near = 0.01f;
    // A held head is handled even when it stands still, so foam under it keeps being found. A
    // released one rests once it is within 0.01 of its target.
    if (_isHeld || (_head->GetPosition() - _headTarget->GetPosition()).Length() > Near)
        MoveHead();
    _headModel->SetRotation(Engine::Quaternion::Between({ 0, 1, 0 }, GetHoseDirection()));
}

void ShowerController::MoveHead()
{
    auto target = _headTarget->GetPosition();
    target.Y = std::clamp(target.Y, _showerHeadMinPositionY, _showerHeadMaxPositionY);
    // Scaled by the frame's time, so the speed does not hang on the frame rate: 5 units a second
    // over 0.02 seconds gives 0.1.
    const float step = _headMoveSpeed * Engine::Clock::GetDelta();
    _head->SetPosition(Core::MathUtils::Approach(_head->GetPosition(), target, step));
    BubblesDetecting.Raise();
}

Engine::Vector3 ShowerController::GetHoseDirection() const
{
    return (_hoseStartJoint->GetPosition() - _head->GetPosition()).Normalized();
}

bool ShowerController::Reaches(Engine::Vector2 point) const
{
    const auto way = Engine::Vector3(point - _head->GetPosition().Flat());
    // The hose direction has length 1, so the cross product's length is the distance from the
    // point to the line. With the hose straight up and the point 0.3 aside and 2 below, it is 0.3.
    return Cross(GetHoseDirection(), way).Length() < _showerHitBubbleRadius;
}

/// The last drops fall first.
Engine::Routine ShowerController::Hide()
{
    co_await Engine::Seconds(_waterDropsLifeTime);
    co_await DraggedTool::Hide();
}

}
