#include "game/care/TapToContinueRectTransformProvider.h"

#include "engine/SceneObject.h"
#include "engine/TypeBuilder.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/RectTransform.h"

namespace Morvane::Game {

REGISTER_TYPE(TapToContinueRectTransformProvider);

void TapToContinueRectTransformProvider::Describe(Engine::TypeBuilder<TapToContinueRectTransformProvider>& type)
{
    type.Field("_finger", &TapToContinueRectTransformProvider::_finger)
        .Field("_uiOffset", &TapToContinueRectTransformProvider::_uiOffset)
        .Field("_draggingHand", &TapToContinueRectTransformProvider::_draggingHand);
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
    if (_draggingHand) {
        const auto turn = Engine::Quaternion::Between({ 1, 0, 0 }, _finger->GetAnchoredPosition());
        _finger->SetLocalRotation(turn);
        _draggingHand->SetLocalRotation(turn.Inverse());
    }
}

}
