/*
 * Puts the active renderers of all scenes in order from back to front and turns them into the
 * DrawList of a picture. UpdateOrder walks the tree only when it or the drawing order has changed,
 * while UpdateSurroundings refreshes views, alpha and clips each time, as these change without a
 * new order. Build then draws along that order, and HitTest goes through the same order backwards
 * to find what lies under a point. Both must update the order first, because the order and the
 * surroundings hold plain pointers to components.
 */
#include "engine/graphics/DrawSystem.h"

#include "engine/graphics/Camera.h"
#include "engine/graphics/Display.h"
#include "engine/graphics/FrameTimes.h"
#include "engine/graphics/Renderer.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/CanvasGroup.h"

#include <algorithm>
#include <cmath>
#include <span>
#include <utility>

namespace Morvane::Engine {

bool DrawSystem::Build()
{
    const FrameTimes::Span span(FrameTimes::Part::Triangles);
    UpdateOrder();
    // The last picture is kept for the comparison below and for FindChanged, and the older list
    // lends its memory to the new one.
    std::swap(_list, _lastList);
    _list.Clear();
    UpdateSurroundings();
    for (const auto& drawn : _order)
        Draw(drawn);
    return !(_list == _lastList);
}

std::string DrawSystem::FindChanged()
{
    // Draws the picture once more from an empty list, one renderer at a time, and compares what
    // each appends with the same positions in the last list. The first that deviates gives its
    // name. The list from Build is put back at the end.
    const DrawList built = std::exchange(_list, {});
    const auto isAsBefore = [](const auto& now, const auto& before, size_t first) {
        // The size is checked first, as subspan must not reach beyond the older list.
        return now.size() <= before.size() &&
            std::ranges::equal(std::span(now).subspan(first), std::span(before).subspan(first, now.size() - first));
    };
    std::string changed = "something that has gone";
    for (const auto& drawn : _order) {
        const size_t firstVertex = _list.Vertices.size();
        const size_t firstModel = _list.Models.size();
        Draw(drawn);
        if (isAsBefore(_list.Vertices, _lastList.Vertices, firstVertex) &&
            isAsBefore(_list.Models, _lastList.Models, firstModel))
            continue;
        changed = drawn.Shown->GetObject().GetDisplayText();
        break;
    }
    _list = built;
    return changed;
}

void DrawSystem::UpdateOrder()
{
    if (_orderVersion == DrawPart::GetOrderVersion() && _treeVersion == SceneObject::GetTreeVersion())
        return;
    _orderVersion = DrawPart::GetOrderVersion();
    _treeVersion = SceneObject::GetTreeVersion();

    _pool.clear();
    _overlays.clear();
    // Number 0 is the world outside any canvas or group, seen by the main camera.
    _surroundings.assign(1, {});
    std::vector<Entry> sorted;
    const auto collect = [&](const Scene& scene) {
        for (const auto& root : scene.GetRoots())
            Collect(*root, { &sorted });
    };
    for (const Scene* scene : World::Current().GetScenes())
        collect(*scene);
    collect(World::Current().GetKeptScene());

    _order.clear();
    // Overlays come second and so lie in front of everything else. Both joins are finished before
    // the loop takes iterators, because Join makes the pool grow.
    for (const Entry& all : { Join(sorted, 0, 0), Join(_overlays, 0, 0) })
        _order.insert(_order.end(), _pool.begin() + std::ptrdiff_t(all.First),
            _pool.begin() + std::ptrdiff_t(all.First + all.Count));
}

void DrawSystem::Collect(const SceneObject& object, Place place)
{
    if (!object.IsActive())
        return;

    // The place may be turned to a list of this object below, but its group and canvas belong in
    // the list it was called with. Children fill the two local lists through their copy of the
    // place, so these are joined only after the children.
    std::vector<Entry>* const outer = place.Sorted;
    std::vector<Entry> inGroup;
    std::vector<Entry> onCanvas;
    const SortedPart* group = nullptr;
    const Canvas* canvas = nullptr;
    bool hasRenderer = false;
    for (const auto& component : object.GetComponents()) {
        auto* part = component->As<DrawPart>();
        if (!part || !part->IsActiveAndEnabled())
            continue;
        switch (part->GetKind()) {
        case DrawPart::Kind::Renderer:
            hasRenderer = true;
            break;
        case DrawPart::Kind::SortingGroup:
            group = static_cast<SortedPart*>(part);
            place.Sorted = &inGroup;
            break;
        case DrawPart::Kind::Canvas:
            // A canvas within another starts its own list only if it overrides the sorting;
            // otherwise its renderers stay in the outer one.
            if (const auto& found = static_cast<Canvas&>(*part); !place.OnCanvas || found.OverridesSorting()) {
                canvas = &found;
                place.IsOverlay = found.IsOverlay();
                place.OnCanvas = &onCanvas;
                place.Surrounding = AddSurrounding(*part, place.Surrounding);
            }
            break;
        case DrawPart::Kind::CanvasGroup:
        case DrawPart::Kind::Mask:
            place.Surrounding = AddSurrounding(*part, place.Surrounding);
            break;
        }
    }

    // A second walk, so that a group, canvas or mask also holds for a renderer that comes before
    // it among the components.
    if (hasRenderer)
        for (const auto& component : object.GetComponents())
            if (auto* renderer = component->As<Renderer>(); renderer && renderer->IsActiveAndEnabled())
                Add(*renderer, place);
    for (const auto& child : object.GetChildren())
        Collect(*child, place);

    if (group)
        outer->push_back(Join(inGroup, group->GetSortingLayer(), group->GetSortingOrder()));
    if (canvas)
        (place.IsOverlay ? &_overlays : outer)
            ->push_back(Join(onCanvas, canvas->GetSortingLayer(), canvas->GetSortingOrder()));
}

void DrawSystem::Add(Renderer& renderer, const Place& place)
{
    const size_t index = _pool.size();
    // On a canvas the order of the tree decides: all entries get layer and order 0, and the stable
    // sort in Join leaves them as they were collected. A renderer without a RectTransform is
    // sorted with the world and takes nothing from the canvas around it.
    if (place.OnCanvas && renderer.GetTransform().As<RectTransform>()) {
        _pool.push_back({ &renderer, place.Surrounding });
        place.OnCanvas->push_back({ 0, 0, index, 1 });
    } else {
        _pool.push_back({ &renderer, 0 });
        place.Sorted->push_back({ renderer.GetSortingLayer(), renderer.GetSortingOrder(), index, 1 });
    }
}

int DrawSystem::AddSurrounding(const DrawPart& cause, int outer)
{
    Surrounding& added = _surroundings.emplace_back();
    added.Cause = &cause;
    added.Outer = outer;
    return int(_surroundings.size()) - 1;
}

DrawSystem::Entry DrawSystem::Join(std::vector<Entry>& entries, int layer, int order)
{
    std::ranges::stable_sort(entries, [](const Entry& one, const Entry& other) {
        return one.Layer != other.Layer ? one.Layer < other.Layer : one.Order < other.Order;
    });
    const size_t first = _pool.size();
    // Copies the sorted runs to the end of the pool, so that a whole group becomes one run which
    // its parent can sort as one entry. With one renderer at 0 in order 5 and two at 1 in order 1,
    // the pool gains 1, 2, 0 and the entry has First 3 and Count 3.
    for (const auto& entry : entries)
        for (size_t i = 0; i < entry.Count; ++i)
            _pool.push_back(_pool[entry.First + i]);
    return { layer, order, first, _pool.size() - first };
}

void DrawSystem::UpdateSurroundings()
{
    const Rect window = Display::GetWindowArea();
    const auto viewOf = [&](const Ref<Camera>& camera) {
        return camera ? std::optional(camera->GetView()) : std::nullopt;
    };
    _surroundings[0].View = viewOf(Camera::GetMain());
    // One pass is enough, since an outer surrounding is always added before the inner ones and has
    // the lower number.
    for (size_t i = 1; i < _surroundings.size(); ++i) {
        Surrounding& inner = _surroundings[i];
        const Surrounding outer = _surroundings[size_t(inner.Outer)];
        inner = { inner.Cause, inner.Outer, outer.Canvas, outer.View, outer.Alpha, outer.IsTouchable, outer.Clip };
        if (inner.Cause->GetKind() == DrawPart::Kind::Canvas) {
            inner.Canvas = static_cast<const Canvas*>(inner.Cause);
            inner.View = inner.Canvas->IsOverlay() ? MakeFlatView(window) : viewOf(inner.Canvas->GetWorldCamera());
        } else if (inner.Cause->GetKind() == DrawPart::Kind::CanvasGroup) {
            const auto& group = static_cast<const CanvasGroup&>(*inner.Cause);
            inner.Alpha *= group.GetAlpha();
            inner.IsTouchable = inner.IsTouchable && group.IsTouchable();
        } else if (const auto* rectangle = inner.Cause->GetTransform().As<RectTransform>(); rectangle && inner.Canvas) {
            const auto corners = rectangle->GetWorldCorners();
            // Clips count from the window's corner and not from the stage's: with a window area
            // that begins at -656, screen x 100 becomes pixel 756.
            const Vector2 min = inner.Canvas->WorldToScreen(corners[0]) - window.GetMin();
            const Vector2 max = inner.Canvas->WorldToScreen(corners[2]) - window.GetMin();
            RectInt clip = RectInt::Between({ int(std::lround(min.X)), int(std::lround(min.Y)) },
                { int(std::lround(max.X)), int(std::lround(max.Y)) });
            // A mask within a mask can only take away from what the outer one shows.
            if (outer.Clip)
                clip = clip.GetOverlap(*outer.Clip);
            inner.Clip = clip;
        }
    }
}

/// Gives whether anything is left to be seen. Only what lies across the edge costs the slower program.
bool DrawSystem::Clip(const Renderer& renderer, Vector4 shown, float fade, Effect& effect)
{
    // All zeros stand for no clipping.
    if (shown == Vector4())
        return true;
    const Rect bounds = renderer.GetBounds();
    const Rect area = Rect::Between({ shown.X, shown.Y }, { shown.Z, shown.W });
    // The soft edge lies outside the area, so the area is widened first: 0 to 10 with a fade of 2
    // still shows something of a renderer that begins at 11.
    if (!bounds.Overlaps({ area.X - fade, area.Y - fade, area.Width + 2 * fade, area.Height + 2 * fade }))
        return false;
    if (!area.Contains(bounds.GetMin()) || !area.Contains(bounds.GetMax())) {
        effect.Area = area;
        effect.AreaFade = fade;
    }
    return true;
}

void DrawSystem::Draw(const Drawn& drawn)
{
    const Surrounding& around = _surroundings[size_t(drawn.Surrounding)];
    // An empty clip must end here, because in a DrawState it would mean the whole window.
    if (!around.View || (around.Clip && (around.Clip->Width <= 0 || around.Clip->Height <= 0)))
        return;
    DrawState state { nullptr, _list.AddView(*around.View), around.Clip.value_or(RectInt()) };

    const RenderValues& values = drawn.Shown->Values;
    if (!values.IsEmpty()) {
        Effect effect;
        effect.FlashAmount = values.Get("_FlashAmount");
        if (values.Get("_ZoneClippingFactor") > 0 &&
            !Clip(*drawn.Shown, GlobalValues.GetVector("_worldClipRect"), GlobalValues.Get("_worldClipRectOffset"),
                effect))
            return;
        if (!Clip(*drawn.Shown, values.GetVector("_ClipRect"), 0, effect))
            return;
        // Without a real effect the number stays -1, so the renderer can share a batch with plain
        // neighbours.
        if (effect != Effect())
            state.Effect = _list.AddEffect(effect);
    }
    const size_t first = _list.Vertices.size();
    drawn.Shown->AddTo(_list, state, around.Alpha);
    // Moves only the vertices this renderer has just added, which is why their start was noted
    // before AddTo.
    if (const Vector4 shift = values.GetVector("_Displacement"); shift != Vector4())
        for (size_t i = first; i < _list.Vertices.size(); ++i)
            _list.Vertices[i].Position = _list.Vertices[i].Position + Vector3(shift.X, shift.Y);
}

std::vector<Ref<SceneObject>> DrawSystem::HitTest(Vector2 screenPoint)
{
    UpdateOrder();
    UpdateSurroundings();
    const Vector2 pixel = screenPoint - Display::GetWindowArea().GetMin();
    const Ref<Camera> camera = Camera::GetMain();
    std::vector<Ref<SceneObject>> hits;
    for (auto drawn = _order.rbegin(); drawn != _order.rend(); ++drawn) {
        const Surrounding& around = _surroundings[size_t(drawn->Surrounding)];
        if (!drawn->Shown->IsTouchable() || !around.IsTouchable || !around.View ||
            (around.Clip && !around.Clip->Contains({ int(std::floor(pixel.X)), int(std::floor(pixel.Y)) })))
            continue;
        // Without a canvas the view can only come from the main camera, so the check of View above
        // also ensures that there is a camera here.
        const Vector2 point =
            around.Canvas ? around.Canvas->ScreenToWorld(screenPoint) : camera->ScreenToWorld(screenPoint).Flat();
        SceneObject& object = drawn->Shown->GetObject();
        // Renderers of one object that follow each other give a single hit. The frontmost object
        // comes first.
        if (drawn->Shown->Contains(point) && (hits.empty() || hits.back() != &object))
            hits.emplace_back(object);
    }
    return hits;
}

}
