#pragma once

#include "engine/Event.h"
#include "engine/graphics/Camera.h"
#include "engine/graphics/SortedPart.h"
#include "engine/ui/RectTransform.h"

namespace Morvane::Engine {

enum class CanvasMode {
    Overlay = 0, ///< over everything; its world is the game's screen in pixels
    Camera = 1, ///< stands before a camera, sorted among the renderers of the world
    World = 2, ///< stays where it is
};

/// The root of a screen made of rectangles. It fills the game's screen and is as wide as its reference resolution.
/// A canvas below another belongs to it, unless it has a sorting of its own.
class Canvas final : public SortedPart {
public:
    static void Describe(TypeBuilder<Canvas>& type);

    /// Each frame, before the layout of all canvases.
    static Event<>& WillRender();

    CanvasMode GetMode() const { return _mode; }
    void SetMode(CanvasMode mode);
    /// Without a camera, a canvas in camera mode lies over everything.
    void SetCamera(Ref<Camera> camera);
    void SetPlaneDistance(float distance);

    Vector2 GetReferenceResolution() const { return _referenceResolution; }
    void SetReferenceResolution(Vector2 resolution);

    bool OverridesSorting() const { return _isOverridingSorting; }
    void SetOverridingSorting(bool isOverriding);

    /// The outermost canvas above this one, or itself.
    Canvas& GetRoot() const;
    bool IsOverlay() const;
    /// The one that shows this canvas; none for an overlay.
    Ref<Camera> GetWorldCamera() const;
    /// Between the screen and the world in which the canvas's rectangles lie.
    Vector2 ScreenToWorld(Vector2 point) const;
    Vector2 WorldToScreen(Vector3 point) const;

    /// Brings an outermost canvas in line with the screen or its camera.
    void Fit();
    /// The same for each frame: only after a change of what the canvas depends on.
    void FitToChanges();

    Kind GetKind() const override { return Kind::Canvas; }
    void OnFieldsChanged() override;

private:
    void OnEnabled() override;
    void OnDisabled() override;

    /// Grows with every change of what decides where the canvas lies and how large it is, besides its own settings.
    uint32_t CountChanges() const;

    CanvasMode _mode = CanvasMode::Overlay;
    Ref<Camera> _camera;
    float _planeDistance = 10;
    Vector2 _referenceResolution { 1080, 1920 };
    bool _isOverridingSorting = false;

    std::optional<uint32_t> _fittedChanges; ///< none after a change of the settings
};

}
