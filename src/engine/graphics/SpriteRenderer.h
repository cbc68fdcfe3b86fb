#pragma once

#include "engine/graphics/Picture.h"
#include "engine/graphics/Renderer.h"

namespace Morvane::Engine {

/// Shows a picture in the world, at its natural size or stretched.
class SpriteRenderer final : public Renderer {
public:
    static void Describe(TypeBuilder<SpriteRenderer>& type);

    const AssetRef<Picture>& GetPicture() const { return _picture; }
    void SetPicture(AssetRef<Picture> picture);

    /// In world units. A side of 0 has the picture's natural length.
    Vector2 GetSize() const;
    void SetSize(Vector2 size);
    /// On each side, where the picture goes on as in a mirror.
    void SetMirrorImages(int count);

    Rect GetArea() const override;

private:
    void Fill(Mesh& mesh, const Matrix& place, const Color& tint) override;

    AssetRef<Picture> _picture;
    Vector2 _size;
    bool _isFlippedX = false;
    bool _isFlippedY = false;
    int _mirrorImages = 0;
};

}
