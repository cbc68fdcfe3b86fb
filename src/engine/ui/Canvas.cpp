/*
 * Fits an outermost canvas to the screen or to its camera's view, and converts points between the
 * screen and the canvas's world. Changes of mode, camera, plane distance or loaded fields clear
 * `_fittedChanges`, so that the next FitToChanges fits again; a new reference resolution is fitted
 * at once. Canvases below another take their mode and camera from the root.
 */
#include "engine/ui/Canvas.h"

#include "engine/TypeBuilder.h"
#include "engine/graphics/Display.h"
#include "engine/ui/LayoutSystem.h"

namespace Morvane::Engine {

REGISTER_TYPE(Canvas);

void Canvas::Describe(TypeBuilder<Canvas>& type)
{
    type.Base<SortedPart>()
        .Field("mode", &Canvas::_mode)
        .Field("camera", &Canvas::_camera)
        .Field("planeDistance", &Canvas::_planeDistance)
        .Field("referenceResolution", &Canvas::_referenceResolution)
        .Field("overrideSorting", &Canvas::_isOverridingSorting);
}

Event<>& Canvas::WillRender() { return World::Current().GetSystem<LayoutSystem>().WillLayOut; }

void Canvas::SetMode(CanvasMode mode)
{
    _mode = mode;
    _fittedChanges.reset();
    MarkOrderChanged();
}

void Canvas::SetCamera(Ref<Camera> camera)
{
    _camera = std::move(camera);
    _fittedChanges.reset();
    MarkOrderChanged();
}

void Canvas::SetPlaneDistance(float distance)
{
    _planeDistance = distance;
    _fittedChanges.reset();
}

void Canvas::SetReferenceResolution(Vector2 resolution)
{
    _referenceResolution = resolution;
    Fit();
}

void Canvas::SetOverridingSorting(bool isOverriding)
{
    _isOverridingSorting = isOverriding;
    MarkOrderChanged();
}

void Canvas::OnFieldsChanged()
{
    SortedPart::OnFieldsChanged();
    _fittedChanges.reset();
}

void Canvas::OnEnabled()
{
    MarkOrderChanged();
    World::Current().GetSystem<LayoutSystem>().Add(*this);
    Fit();
}

void Canvas::OnDisabled()
{
    MarkOrderChanged();
    World::Current().GetSystem<LayoutSystem>().Remove(*this);
}

Canvas& Canvas::GetRoot() const
{
    const Canvas* root = this;
    // Goes on to the very top instead of stopping at the first canvas it meets, since the last one
    // found is the outermost.
    for (const SceneObject* above = GetObject().GetParent(); above; above = above->GetParent())
        if (const auto canvas = above->Get<Canvas>())
            root = canvas.Get();
    return const_cast<Canvas&>(*root);
}

bool Canvas::IsOverlay() const
{
    const Canvas& root = GetRoot();
    return root._mode == CanvasMode::Overlay || (root._mode == CanvasMode::Camera && !root._camera);
}

Ref<Camera> Canvas::GetWorldCamera() const
{
    if (IsOverlay())
        return nullptr;
    const Canvas& root = GetRoot();
    // Only a root in world mode can be without a camera here, as IsOverlay has caught the other
    // cases; the main camera shows it.
    return root._camera ? root._camera : Camera::GetMain();
}

Vector2 Canvas::ScreenToWorld(Vector2 point) const
{
    const auto camera = GetWorldCamera();
    return camera ? camera->ScreenToWorld(point).Flat() : point;
}

Vector2 Canvas::WorldToScreen(Vector3 point) const
{
    const auto camera = GetWorldCamera();
    return camera ? camera->WorldToScreen(point).Flat() : point.Flat();
}

uint32_t Canvas::CountChanges() const
{
    return GetTransform().GetVersion() + Display::GetVersion() + (_camera ? _camera->GetVersion() : 0);
}

void Canvas::FitToChanges()
{
    // An empty `_fittedChanges` equals no number, so a reset leads to a fit even if nothing else
    // has changed.
    if (_fittedChanges == CountChanges())
        return;
    Fit();
    // Counted again after the fit, because Fit writes to the canvas's own transform, whose version
    // is part of the sum. The earlier number could differ in the next frame and cause another fit.
    _fittedChanges = CountChanges();
}

void Canvas::Fit()
{
    auto* rectangle = GetTransform().As<RectTransform>();
    if (!rectangle || _mode == CanvasMode::World || &GetRoot() != this || _referenceResolution.X <= 0)
        return;

    const Vector2 screen(Display::GetSize());
    float scale = screen.X / _referenceResolution.X;
    rectangle->SetPivot({ 0.5f, 0.5f });
    // Only the reference width matters; the height follows the screen's shape. With a reference of
    // 1080 and a screen of 540 by 1200, the scale is 0.5 and the rectangle 1080 by 2400.
    rectangle->SetSize(screen / scale);
    if (IsOverlay()) {
        rectangle->SetPosition(screen / 2);
        rectangle->SetRotation({});
    } else {
        // Here `_camera` can't be empty: the mode isn't World and this is the root, so without a
        // camera it would be an overlay. The factor is world units per pixel: with an orthographic
        // size of 5 and 1200 pixels, 10 / 1200, which makes the canvas 10 units high.
        scale *= 2 * _camera->GetOrthographicSize() / screen.Y;
        const Matrix& view = _camera->GetTransform().GetMatrix();
        rectangle->SetPosition(view.Point({ 0, 0, _planeDistance }));
        rectangle->SetRotation(_camera->GetTransform().GetRotation());
    }
    rectangle->SetLocalScale({ scale, scale, scale });
}

}
