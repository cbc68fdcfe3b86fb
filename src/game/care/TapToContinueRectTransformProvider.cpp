#include "game/care/TapToContinueRectTransformProvider.h"

#include "engine/SceneObject.h"
#include "engine/TypeBuilder.h"
#include "engine/ui/Canvas.h"

namespace Morvane::Game {

REGISTER_TYPE(TapToContinueRectTransformProvider);

void TapToContinueRectTransformProvider::Describe(Engine::TypeBuilder<TapToContinueRectTransformProvider>& type)
{
    type.Field("_finger", &TapToContinueRectTransformProvider::_finger)
        .Field("_uiOffset", &TapToContinueRectTransformProvider::_uiOffset);
}

void TapToContinueRectTransformProvider::MoveTo(Engine::Transform& target, Engine::Vector2 uiOffset)
{
    _worldTarget = target;
    _uiOffset = uiOffset;
    MoveFingerToTargetPosition();
}

void TapToContinueRectTransformProvider::MoveFingerToTargetPosition()
{
    const auto canvas = GetObject().GetInParents<Engine::Canvas>();
    const auto camera = Engine::Camera::GetMain();
    if (!_worldTarget || !canvas || !camera)
        return;
    const auto seen = camera->WorldToScreen(_worldTarget->GetPosition()).Flat();
    _finger->SetPosition(Engine::Vector3(canvas->ScreenToWorld(seen) + _uiOffset, _finger->GetPosition().Z));
}

}
