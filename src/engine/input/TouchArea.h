#pragma once

#include "engine/graphics/Renderer.h"

namespace Morvane::Engine {

/// Lets pointers meet an object where nothing is drawn: a rectangle, or the ellipse within it.
/// On a canvas it fills its object's rectangle.
class TouchArea final : public Renderer {
public:
    static void Describe(TypeBuilder<TouchArea>& type);

    enum class Shape { Rectangle = 0, Ellipse = 1 };

    TouchArea() { SetTouchable(true); }

    void SetSize(Vector2 size) { _size = size; }

    Rect GetArea() const override;
    bool Contains(Vector2 worldPoint) const override;

private:
    void Fill(Mesh&, const Matrix&, const Color&) override { }

    Shape _shape = Shape::Rectangle;
    Vector2 _center;
    Vector2 _size { 1, 1 };
};

}
