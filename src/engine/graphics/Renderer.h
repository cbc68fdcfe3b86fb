#pragma once

#include "engine/Color.h"
#include "engine/Rect.h"
#include "engine/graphics/Mesh.h"
#include "engine/graphics/RenderValues.h"
#include "engine/graphics/SortedPart.h"

namespace Morvane::Engine {

/// Something that is drawn. Below a canvas it is drawn in the order of the tree, elsewhere by its sorting.
class Renderer : public SortedPart {
public:
    static void Describe(TypeBuilder<Renderer>& type);

    Color GetColor() const { return _color; }
    void SetColor(Color color);

    /// `_FlashAmount` from 0 to 1 (white), `_ZoneClippingFactor` 1 for what shows only within the global
    /// `_worldClipRect`, `_ClipRect` for an area of its own: left, bottom, right and top in the world, `_Displacement`
    /// for how far from its place it is drawn.
    RenderValues Values;

    /// Whether pointers meet it.
    bool IsTouchable() const { return _isTouchable; }
    void SetTouchable(bool isTouchable) { _isTouchable = isTouchable; }

    /// What it covers, in its object's own space.
    virtual Rect GetArea() const = 0;
    /// The upright rectangle around it in the world.
    virtual Rect GetBounds() const;
    virtual bool Contains(Vector2 worldPoint) const;

    /// Puts what is seen into the picture. The alpha is that of the groups above.
    virtual void AddTo(DrawList& list, DrawState state, float alpha) { list.Add(state, GetMesh(alpha)); }

    Kind GetKind() const override { return Kind::Renderer; }
    void OnFieldsChanged() override;

protected:
    /// To be called after a change of what is drawn.
    void MarkChanged() { _isChanged = true; }

    virtual void Fill(Mesh& mesh, const Matrix& place, const Color& tint) = 0;

private:
    /// The triangles in the world, brought up to date.
    const Mesh& GetMesh(float alpha);

    Color _color;
    bool _isTouchable = false;

    Mesh _mesh;
    bool _isChanged = true;
    uint32_t _meshVersion = 0;
    float _meshAlpha = 1;
};

}
