/*
 * Moves the main camera to a place and back, with one tween for position and one for scale.
 * Approach and its token both go through Glide, which stores the target. OnUpdate uses the same
 * target to set the camera anew when the display changes, and both paths limit the position in
 * FindPlace.
 */
#include "game/rooms/RoomsTransitionCameraController.h"

#include "engine/SceneObject.h"
#include "engine/Transform.h"
#include "engine/TypeBuilder.h"
#include "engine/graphics/Camera.h"

#include <algorithm>
#include <utility>

namespace Morvane::Game {

REGISTER_TYPE(RoomsTransitionCameraController);

void RoomsTransitionCameraController::Describe(Engine::TypeBuilder<RoomsTransitionCameraController>& type)
{
    type.Field("_curtain", &RoomsTransitionCameraController::_curtain)
        .Field("_blendSeconds", &RoomsTransitionCameraController::_blendSeconds);
}

Core::Token RoomsTransitionCameraController::Approach(const Engine::Transform& place)
{
    Glide(place.GetPosition(), place.GetLocalScale().X);
    return Core::Token([camera = Engine::Ref(*this)] {
        // The token may outlive the controller, and then does nothing.
        if (camera && camera->IsActiveAndEnabled())
            camera->Glide({}, 1);
    });
}

void RoomsTransitionCameraController::Glide(Engine::Vector3 position, float scale)
{
    _position = position;
    _scale = scale;
    const auto camera = Engine::Camera::GetMain();
    if (!camera)
        return;
    auto& view = camera->GetTransform();
    Engine::Tweens::CancelAll(camera->GetObject());
    _blend = Engine::Tweens::Move(view, FindPlace(*camera), _blendSeconds).SetEasing(Engine::Easing::Kind::InOutQuad);
    Engine::Tweens::Scale(view, { scale, scale, 1 }, _blendSeconds).SetEasing(Engine::Easing::Kind::InOutQuad);
}

Engine::Vector3 RoomsTransitionCameraController::FindPlace(const Engine::Camera& camera) const
{
    // At scale 0.5 and a visible width of 8 the limit is 8 * 0.25 = 2, so a place at X = 3 gives
    // 2. At scale 1 it is 0, which centres the camera. The scale must not exceed 1, as std::clamp
    // needs its lower limit first.
    const Engine::Vector2 room = camera.GetVisibleSize() * ((1 - _scale) / 2);
    return { std::clamp(_position.X, -room.X, room.X), std::clamp(_position.Y, -room.Y, room.Y),
        camera.GetTransform().GetPosition().Z };
}

void RoomsTransitionCameraController::OnUpdate()
{
    const auto camera = Engine::Camera::GetMain();
    // The exchange stores the new version while comparing the old one. Without a camera it isn't
    // reached, so the change is dealt with once there is one.
    if (!camera || std::exchange(_displayVersion, Engine::Display::GetVersion()) == Engine::Display::GetVersion())
        return;
    Engine::Tweens::CancelAll(camera->GetObject());
    camera->GetTransform().SetPosition(FindPlace(*camera));
    camera->GetTransform().SetLocalScale({ _scale, _scale, 1 });
}

}
