#pragma once

#include "engine/graphics/Picture.h"
#include "engine/graphics/Renderer.h"
#include "engine/ui/ILayoutElement.h"

namespace Morvane::Engine {

/// Shows a picture over its rectangle on a canvas, or the plain colour without one.
class Image final : public Renderer, public ILayoutElement {
public:
    /// A filled image shows a part of itself only, like a bar that grows; a repeated one goes on from left to right.
    enum class Filling { Whole = 0, FromLeft = 1, FromBottom = 2, Repeated = 3 };

    static void Describe(TypeBuilder<Image>& type);

    Image() { SetTouchable(true); }

    const AssetRef<Picture>& GetPicture() const { return _picture; }
    void SetPicture(AssetRef<Picture> picture);

    /// From 0 to 1.
    void SetFillAmount(float amount);

    Rect GetArea() const override;
    LayoutSize GetLayoutSize(Axis axis) const override;

private:
    void Fill(Mesh& mesh, const Matrix& place, const Color& tint) override;

    AssetRef<Picture> _picture;
    bool _isKeepingShape = false; ///< the picture, within the rectangle
    Filling _filling = Filling::Whole;
    float _fillAmount = 1;
};

}
