/*
 * Follows each pointer from its press to its release or cancellation, with one Held entry per
 * pointer. Press picks a click target and a drag target, Move decides whether the hold becomes a
 * drag, and Release turns what is left into a click. Callbacks can call back into this system, so
 * entries are stored, copied or taken out before widgets are told.
 */
#include "engine/ui/WidgetSystem.h"

#include "engine/graphics/Display.h"

namespace Morvane::Engine {

namespace {

    /// All on the widget's object that react to pointers, such as a button and what makes its sound.
    void Tell(
        const Ref<IPointerTarget>& widget, void (IPointerTarget::*call)(const PointerEvent&), const PointerEvent& event)
    {
        if (!widget)
            return;
        // The enabled state is tested just before each call, so a target that an earlier one has
        // switched off is passed over.
        for (const auto& target : dynamic_cast<Component&>(*widget).GetObject().GetAll<IPointerTarget>())
            if (target && dynamic_cast<Component&>(*target).IsActiveAndEnabled())
                ((*target).*call)(event);
    }

}

/// The nearest switched-on component of that kind, from the foremost object upwards.
template <class Target>
Ref<Target> WidgetSystem::Find(Hits hits)
{
    // Objects behind the foremost hit are not tried, so one without a target among itself and its
    // parents blocks them.
    for (const SceneObject* object = hits.empty() ? nullptr : hits.front().Get(); object; object = object->GetParent())
        for (const auto& component : object->GetComponents())
            if (auto* target = component->As<Target>(); target && component->IsActiveAndEnabled())
                return { target, component->GetIdentity() };
    return {};
}

void WidgetSystem::Press(int pointer, Vector2 position, Hits hits)
{
    // A second press without a release first ends the old hold, so its widget still hears of it.
    Cancel(pointer);
    Held held;
    held.Last = { pointer, position, {}, position };
    held.Pressed = Find<IPointerTarget>(hits);
    held.Draggable = Find<IDragTarget>(hits);
    // Stored before the widget is told, so that it can cancel this very pointer.
    _held[pointer] = held;
    Tell(held.Pressed, &IPointerTarget::OnPointerPressed, held.Last);
}

void WidgetSystem::Move(int pointer, Vector2 position, Hits hits)
{
    const auto found = _held.find(pointer);
    if (found == _held.end())
        return;
    // Everything is noted before anybody is told: a widget may take the pointer away.
    Held& noted = found->second;
    // Must come before the position is overwritten.
    noted.Last.Delta = position - noted.Last.Position;
    noted.Last.Position = position;

    // Positions are in pixels: at 2 pixels a stage unit, the drag begins after 32.
    const float limit = DragDistance * Display::GetPixelsPerStageUnit();
    const bool isBeginning =
        noted.Draggable && !noted.IsDragging && (position - noted.Last.PressPosition).Length() >= limit;
    Ref<IPointerTarget> robbed;
    if (isBeginning) {
        noted.IsDragging = true;
        // A button inside a scroll view loses its press to the drag, while a slider, being both
        // targets, keeps it.
        if (noted.Draggable.GetIdentity() != noted.Pressed.GetIdentity())
            robbed = std::exchange(noted.Pressed, {});
    }
    const bool wasInside = noted.IsInside;
    // Frozen once a drag begins, so a dragged widget hears of no entering or leaving.
    if (!noted.IsDragging)
        noted.IsInside = Find<IPointerTarget>(hits) == noted.Pressed;
    // A copy, since a callback may erase the entry and leave the reference dangling.
    const Held held = noted;

    Tell(robbed, &IPointerTarget::OnPointerReleased, held.Last);
    if (isBeginning && held.Draggable)
        held.Draggable->OnDragBegun(held.Last);
    if (held.IsDragging && held.Draggable)
        held.Draggable->OnDragged(held.Last);
    if (held.IsInside != wasInside)
        Tell(held.Pressed, held.IsInside ? &IPointerTarget::OnPointerEntered : &IPointerTarget::OnPointerLeft,
            held.Last);
}

void WidgetSystem::Release(int pointer, Vector2 position, Hits hits)
{
    // Brings the position up to date, and lets a long last step still count as a drag instead of a
    // click.
    Move(pointer, position, hits);
    // Empty if there was no press or a callback in Move has cancelled it. Once taken out, it
    // cannot be ended twice.
    const auto held = _held.extract(pointer);
    if (!held)
        return;
    const Ref<IPointerTarget> pressed = held.mapped().Pressed;
    // Decided before End, whose callbacks could change what is found.
    const bool isClick = !held.mapped().IsDragging && Find<IPointerTarget>(hits) == pressed;
    End(held.mapped());
    if (isClick)
        Tell(pressed, &IPointerTarget::OnPointerClicked, held.mapped().Last);
}

void WidgetSystem::Cancel(int pointer)
{
    if (const auto held = _held.extract(pointer))
        End(held.mapped());
}

void WidgetSystem::Scroll(Vector2 steps, Hits hits) const
{
    if (const auto target = Find<IScrollTarget>(hits))
        target->OnScrolled(steps);
}

void WidgetSystem::Click(const Ref<IPointerTarget>& widget, Vector2 position, Hits hits) const
{
    // No press or release is told, just the click, under pointer number 0.
    if (Find<IPointerTarget>(hits) == widget)
        Tell(widget, &IPointerTarget::OnPointerClicked, { 0, position, {}, position });
}

void WidgetSystem::End(const Held& held)
{
    Tell(held.Pressed, &IPointerTarget::OnPointerReleased, held.Last);
    if (held.IsDragging && held.Draggable)
        held.Draggable->OnDragEnded(held.Last);
}

}
