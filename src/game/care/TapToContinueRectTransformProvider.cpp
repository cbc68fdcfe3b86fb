/*
 * Keeps a canvas finger over a target in the world. MoveTo stores what to point at and places the
 * finger at once; late updates then repeat the placement from the stored values. If there is a
 * dragging hand, the finger is also turned and stretched along the way, and the hand put at its
 * tip.
 */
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
        .Field("_draggingHand", &TapToContinueRectTransformProvider::_draggingHand)
        .Field("_tip", &TapToContinueRectTransformProvider::_tip);
}

void TapToContinueRectTransformProvider::MoveTo(
    Engine::Transform& target, Engine::Vector2 uiOffset, std::optional<Engine::Vector2> worldGoal)
{
    _worldTarget = target;
    _uiOffset = uiOffset;
    _worldGoal = worldGoal;
    MoveFingerToTargetPosition();
}

void TapToContinueRectTransformProvider::MoveFingerToTargetPosition()
{
    if (!_worldTarget)
        return;
    const auto moveTo = [&](Engine::Vector3 place) {
        Core::UIUtils::PlaceOver(*_finger, place, _uiOffset);
        return _finger->GetAnchoredPosition().Flat();
    };
    // Measuring moves the finger itself, so the start comes last; the other way round the finger
    // would be left at the goal.
    const auto goal = _worldGoal ? std::optional(moveTo(*_worldGoal)) : std::nullopt;
    const auto start = moveTo(_worldTarget->GetPosition());
    // Without a goal the way is up to 400 long, towards the anchored origin: a start of (300, 400)
    // is 500 long and gives (-240, -320). The 1 avoids dividing by zero.
    if (_draggingHand)
        PlaceDraggingHand(goal ? *goal - start : start * (-400 / std::max(start.Length(), 1.f)));
}

void TapToContinueRectTransformProvider::PlaceDraggingHand(Engine::Vector2 way)
{
    _finger->SetLocalRotation(Engine::Quaternion::Between({ 1, 0, 0 }, way));
    _finger->SetLocalScale({ way.Length() / 100, 1, 1 });
    // Read after turning and scaling, as both move the tip.
    _draggingHand->SetPosition(_tip->GetPosition());
}

}
