#include "game/rooms/RoomsTransitionCameraController.h"

#include "engine/SceneObject.h"
#include "engine/Transform.h"
#include "engine/TypeBuilder.h"
#include "engine/graphics/Camera.h"

#include <algorithm>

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
        if (camera && camera->IsActiveAndEnabled())
            camera->Glide({}, 1);
    });
}

void RoomsTransitionCameraController::Glide(Engine::Vector3 position, float scale)
{
    const auto camera = Engine::Camera::GetMain();
    if (!camera)
        return;
    auto& view = camera->GetTransform();
    const Engine::Vector2 room = camera->GetVisibleSize() * ((1 - scale) / 2);
    const Engine::Vector3 target { std::clamp(position.X, -room.X, room.X), std::clamp(position.Y, -room.Y, room.Y),
        view.GetPosition().Z };
    Engine::Tweens::CancelAll(camera->GetObject());
    _blend = Engine::Tweens::Move(view, target, _blendSeconds).SetEasing(Engine::Easing::Kind::InOutQuad);
    Engine::Tweens::Scale(view, { scale, scale, 1 }, _blendSeconds).SetEasing(Engine::Easing::Kind::InOutQuad);
}

}
