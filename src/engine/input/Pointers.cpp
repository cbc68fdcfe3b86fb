/*
 * Queues what fingers and the mouse did and plays it back in the input phase. A press finds the
 * foremost object under it, collects the gestures from there up through its parents, and keeps
 * both in `_held` until the release or a cancel. Widgets are told first, then gestures, then the
 * events of this class. Listeners may cancel, return or disable pointers at any of these steps, so
 * the code works on copies and looks a pointer up again by its id instead of keeping a reference
 * across calls.
 */
#include "engine/input/Pointers.h"

#include "engine/Log.h"
#include "engine/Scene.h"
#include "engine/graphics/Camera.h"
#include "engine/graphics/Display.h"
#include "engine/graphics/DrawSystem.h"
#include "engine/input/DragGesture.h"
#include "engine/input/PlayerPresence.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/WidgetSystem.h"

#include <algorithm>

namespace Morvane::Engine {

namespace {

    /// A listener that throws does not keep the touch from the others.
    template <class Call>
    void CallLogged(const Object* context, const Call& call)
    {
        try {
            call();
        } catch (...) {
            Log::CurrentException(context);
        }
    }

    WidgetSystem& GetWidgets() { return World::Current().GetSystem<WidgetSystem>(); }

}

void Pointers::Move(int id, Vector2 position)
{
    // A mouse reports many times a frame; the last place counts.
    const auto last = std::ranges::find(_inputs.rbegin(), _inputs.rend(), id, &Input::Id);
    // Only the newest input of this pointer may be overwritten. Moves to 10 and then 20 leave one
    // move to 20, but a move after a queued press or release is added behind it, so that the order
    // stays true.
    if (last != _inputs.rend() && last->Done == Kind::Move)
        last->Position = position;
    else
        _inputs.push_back({ Kind::Move, id, position });
}

void Pointers::Hover(Vector2 position)
{
    _hover = { position, _time };
    World::Current().GetSystem<PlayerPresence>().Note();
}

std::vector<Pointer> Pointers::GetPressed() const
{
    std::vector<Pointer> pressed;
    for (const Held& held : _held)
        pressed.push_back(held.Pointer);
    return pressed;
}

void Pointers::SetEnabled(bool isEnabled)
{
    _isEnabled = isEnabled;
    if (isEnabled)
        return;
    CancelAll();
}

void Pointers::OnInput()
{
    _time += Clock::GetUnscaledDelta();
    // The queue is emptied before anything is handled, so what a listener hands in meanwhile waits
    // for the next frame.
    const auto inputs = std::exchange(_inputs, {});
    if (!inputs.empty() || IsAnyPressed())
        World::Current().GetSystem<PlayerPresence>().Note();
    if (std::exchange(_displayVersion, Display::GetVersion()) != Display::GetVersion())
        OnWindowChanged();
    // Asked again for each input, because a listener to an earlier one may have switched the
    // pointers off.
    for (const Input& input : inputs)
        if (_isEnabled)
            Handle(input);

    DropUnreachable();
    // This goes through copies, because OnHeld may end pointers or change their gestures. Has
    // leaves out gestures that let go in the meantime or follow another finger.
    for (const Pointer& pointer : GetPressed())
        if (const Held* held = Find(pointer.Id))
            for (const auto& gesture : std::vector(held->Gestures))
                if (gesture && gesture->Has(pointer))
                    CallLogged(gesture.Get(), [&] { gesture->OnHeld(); });
}

void Pointers::OnWindowChanged()
{
    // Running drags end first, so no finger pulls at what FetchMoved then brings back.
    CancelAll();
    for (const Scene* scene : World::Current().GetScenes())
        for (const auto& root : scene->GetRoots())
            for (const auto& drag : root->GetAllInChildren<DragGesture>())
                drag->FetchMoved();
}

void Pointers::Handle(const Input& input)
{
    if (input.Done == Kind::Scroll)
        return CallLogged(this, [&] { GetWidgets().Scroll(input.Steps, HitTest(input.Position)); });
    DropUnreachable();
    Held* held = Find(input.Id);
    if (input.Done == Kind::Press) {
        if (held)
            Cancel(input.Id); // its release was lost
        const Pointer pointer { input.Id, input.Position, input.Position, _time };
        // Decided before anybody hears of the press, since a listener may open or close a widget
        // at this point. The release goes by this answer too, wherever the finger is by then.
        const bool isForWorld = !MeetsWidget(input.Position);
        _held.push_back({ pointer, {}, {}, isForWorld });
        Meet(input.Id);
        CallLogged(this, [&] { Pressed.Raise(pointer); });
        if (isForWorld)
            CallLogged(this, [&] { WorldPressed.Raise(pointer); });
    } else if (held && input.Done == Kind::Move) {
        GoOn(*held, input.Position);
    } else if (held) {
        End(input.Id, input.Position);
    }
}

void Pointers::Meet(int id)
{
    Held& held = *Find(id);
    const Pointer pointer = held.Pointer;
    const auto hits = HitTest(pointer.Position);
    held.Target = hits.empty() ? nullptr : hits.front();

    std::vector<Ref<Gesture>> found;
    const auto camera = Camera::GetMain();
    // A press that meets nothing starts at the main camera's object, and without a camera it finds
    // no gestures.
    const SceneObject* object = held.Target ? held.Target.Get() : camera ? &camera->GetObject() : nullptr;
    for (; object; object = object->GetParent())
        for (const auto& gesture : object->GetAll<Gesture>())
            if (gesture->IsActiveAndEnabled() &&
                (!gesture->_delegate || gesture->_delegate->MayReceive(*gesture, pointer)))
                found.push_back(gesture);
    // Stored before the widgets are told: they may cause this pointer to be removed, and `held`
    // must not be used after that.
    held.Gestures = found;

    CallLogged(this, [&] { GetWidgets().Press(id, pointer.Position, hits); });
    // A gesture that follows another finger keeps it, but stays in this pointer's list. So when
    // finger 1 drags an object and finger 2 is pressed on it, FindOther can hand the drag to
    // finger 2 once finger 1 is released.
    for (const auto& gesture : found)
        if (gesture && !gesture->_pointer && Find(id))
            CallLogged(gesture.Get(), [&] { gesture->Take(pointer); });
}

void Pointers::GoOn(Held& held, Vector2 position)
{
    held.Pointer.Position = position;
    const Pointer pointer = held.Pointer;
    const auto gestures = held.Gestures;
    CallLogged(this, [&] { GetWidgets().Move(pointer.Id, position, HitTest(position)); });
    for (const auto& gesture : gestures)
        if (gesture && gesture->Has(pointer))
            CallLogged(gesture.Get(), [&] { gesture->Follow(pointer); });
    CallLogged(this, [&] { Moved.Raise(pointer); });
}

void Pointers::End(int id, Vector2 position)
{
    const auto place = std::ranges::find(_held, id, [](const Held& each) { return each.Pointer.Id; });
    Held held = std::move(*place);
    // Removed before anybody is told; otherwise FindOther could offer a gesture the very finger
    // that is leaving. The id must be held, as nothing here checks it.
    _held.erase(place);
    held.Pointer.Position = position;
    CallLogged(this, [&] { GetWidgets().Release(id, position, HitTest(position)); });
    for (const auto& gesture : held.Gestures)
        if (gesture && gesture->Has(held.Pointer))
            CallLogged(gesture.Get(), [&] { gesture->Leave(held.Pointer, FindOther(gesture)); });
    CallLogged(this, [&] { Released.Raise(held.Pointer); });
    if (held.IsForWorld)
        CallLogged(this, [&] { WorldReleased.Raise(held.Pointer); });
}

const Pointer* Pointers::FindOther(const Ref<Gesture>& gesture) const
{
    const auto found = std::ranges::find_if(
        _held, [&](const Held& held) { return std::ranges::find(held.Gestures, gesture) != held.Gestures.end(); });
    // Points into `_held`, so it is good only until that list changes; Leave copies the pointer
    // before it calls anything else.
    return found == _held.end() ? nullptr : &found->Pointer;
}

void Pointers::Cancel(int id)
{
    const auto place = std::ranges::find(_held, id, [](const Held& each) { return each.Pointer.Id; });
    const Held held = std::move(*place);
    _held.erase(place);
    CallLogged(this, [&] { GetWidgets().Cancel(id); });
    for (const auto& gesture : held.Gestures)
        if (gesture && gesture->Has(held.Pointer))
            CallLogged(gesture.Get(), [&] { gesture->Cancel(); });
    CallLogged(this, [&] { Released.Raise(held.Pointer); });
}

void Pointers::CancelAll()
{
    _inputs.clear();
    // Starts from the front each time, because Cancel removes its entry and its listeners may
    // remove more.
    while (!_held.empty())
        Cancel(_held.front().Pointer.Id);
}

void Pointers::Click(const Ref<IPointerTarget>& widget, Vector2 position)
{
    if (_isEnabled)
        GetWidgets().Click(widget, position, HitTest(position));
}

void Pointers::Return(int id)
{
    Held* held = Find(id);
    if (!held)
        return;
    const Pointer pointer = held->Pointer;
    const auto gestures = std::exchange(held->Gestures, {});
    CallLogged(this, [&] { GetWidgets().Cancel(id); });
    for (const auto& gesture : gestures)
        if (gesture && gesture->Has(pointer))
            CallLogged(gesture.Get(), [&] { gesture->Cancel(); });
    // Those who were cancelled may have ended the pointer, or moved the entries of `_held`.
    held = Find(id);
    if (!held)
        return;
    // The distance for a drag counts from here: a finger pressed at 10 and now at 200 has gone 0,
    // not 190. Pressed is not raised again.
    held->Pointer.PressPosition = pointer.Position;
    held->Pointer.PressTime = _time;
    Meet(id);
}

void Pointers::TakeOver(int id, Gesture& gesture)
{
    const Held* held = Find(id);
    if (!held)
        return;
    const Pointer pointer = held->Pointer;
    const auto gestures = held->Gestures;
    // Widgets lose the pointer in any case; the delegates are asked only about other gestures.
    CallLogged(this, [&] { GetWidgets().Cancel(id); });
    for (const auto& other : gestures) {
        if (!other || other == &gesture || !other->Has(pointer))
            continue;
        // The delegate of the gesture that begins decides, and that of the other one only when the
        // first has none.
        const auto& judge = gesture._delegate ? gesture._delegate : other->_delegate;
        if (!judge || !judge->MayRunTogether(gesture, *other))
            CallLogged(other.Get(), [&] { other->Finish(GestureState::Failed); });
    }
}

void Pointers::DropUnreachable()
{
    if (!_exclusive)
        return;
    // The pointer itself stays held, so Moved and Released are still raised for it. A running
    // gesture keeps it to the end, and so do gestures of a press that met nothing.
    for (const Held& held : std::vector(_held))
        if (held.Target && !CanTouch(held.Target))
            for (const auto& gesture : held.Gestures)
                if (gesture && gesture->Has(held.Pointer) && !gesture->IsRunning())
                    CallLogged(gesture.Get(), [&] { gesture->Cancel(); });
}

Pointers::Held* Pointers::Find(int id)
{
    const auto found = std::ranges::find(_held, id, [](const Held& each) { return each.Pointer.Id; });
    return found == _held.end() ? nullptr : &*found;
}

std::vector<Ref<SceneObject>> Pointers::HitTest(Vector2 position) const
{
    auto hits = World::Current().GetSystem<DrawSystem>().HitTest(position);
    // What can't be touched doesn't cover anything either: if A lies before B and only B is
    // allowed, B becomes the foremost hit.
    std::erase_if(hits, [this](const auto& object) { return !CanTouch(object); });
    return hits;
}

bool Pointers::MeetsWidget(Vector2 position) const
{
    const auto hits = HitTest(position);
    return !hits.empty() && hits.front()->GetInParents<Canvas>();
}

bool Pointers::CanTouch(const Ref<SceneObject>& object) const
{
    // An empty list is not the same as none: with it, nothing can be touched.
    return !_exclusive || std::ranges::find(*_exclusive, object) != _exclusive->end();
}

}
