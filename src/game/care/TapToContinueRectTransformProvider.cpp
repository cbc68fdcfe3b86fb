#include "game/care/TapToContinueRectTransformProvider.h"

#include "core/presentation/widgets/UIUtils.h"
#include "engine/SceneObject.h"
#include "engine/TypeBuilder.h"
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
    if (!_worldTarget)
        return;
    Core::UIUtils::PlaceOver(*_finger, _worldTarget->GetPosition(), _uiOffset);
    if (_draggingHand) {
        const auto turn = Engine::Quaternion::Between({ 1, 0, 0 }, _finger->GetAnchoredPosition());
        _finger->SetLocalRotation(turn);
        _draggingHand->SetLocalRotation(turn.Inverse());
    }
}

}
