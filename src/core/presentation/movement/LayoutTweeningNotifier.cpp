/*
 * Watches one rectangle and reports its changes after each layout pass, in three separate events.
 * Each pass leads to ForceUpdate, which compares flat values, without depth, with those last
 * reported. Enabling sets _isNew, so the next pass raises all three events even if nothing has
 * moved.
 */
#include "core/presentation/movement/LayoutTweeningNotifier.h"

#include "engine/TypeBuilder.h"
#include "engine/ui/LayoutSystem.h"
#include "engine/ui/RectTransform.h"

namespace Morvane::Core {

REGISTER_TYPE(LayoutTweeningNotifier);

void LayoutTweeningNotifier::Describe(Engine::TypeBuilder<LayoutTweeningNotifier>& type)
{
    type.Field("_epsilon", &LayoutTweeningNotifier::_epsilon);
}

void LayoutTweeningNotifier::OnEnabled()
{
    _isNew = true;
    auto& layout = Engine::World::Current().GetSystem<Engine::LayoutSystem>();
    layout.LaidOut.Add(WhileEnabled(this), &LayoutTweeningNotifier::OnLaidOut);
}

void LayoutTweeningNotifier::ForceUpdate(bool force)
{
    const auto rectangle = GetObject().Get<Engine::RectTransform>();
    const auto place = rectangle->GetAnchoredPosition().Flat();
    const auto size = rectangle->GetSize();
    const auto localPosition = rectangle->GetLocalPosition().Flat();
    const auto position = rectangle->GetPosition().Flat();
    const auto differs = [&](Engine::Vector2 one, Engine::Vector2 other) {
        return force || (one - other).Length() > _epsilon;
    };
    // All three answers are worked out before the first event goes out, so a handler that moves
    // the rectangle does not change what this call still reports.
    const bool hasRectangleChanged = differs(place, _oldAnchoredPosition) || differs(size, _oldSize);
    const bool hasLocalPositionChanged = differs(localPosition, _oldLocalPosition);
    const bool hasPositionChanged = differs(position, _oldPosition);
    if (hasRectangleChanged) {
        _oldAnchoredPosition = place;
        _oldSize = size;
        RectangleChanged.Raise();
    }
    // The old value is replaced only along with a report, so a slow drift adds up: at an epsilon
    // of 0.01, steps of 0.004 are told at the third one, 0.012 from the old place.
    if (hasLocalPositionChanged) {
        _oldLocalPosition = localPosition;
        LocalPositionChanged.Raise();
    }
    if (hasPositionChanged) {
        _oldPosition = position;
        PositionChanged.Raise();
    }
}

}
