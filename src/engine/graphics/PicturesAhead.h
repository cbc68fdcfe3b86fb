#pragma once

#include "engine/graphics/Picture.h"
#include "engine/graphics/Renderer.h"

#include <vector>

namespace Morvane::Engine {

/// Has pictures read that will soon be seen, so that the frame that shows them doesn't wait.
class PicturesAhead final : public Renderer {
public:
    static void Describe(TypeBuilder<PicturesAhead>& type);

    Rect GetArea() const override { return {}; }
    void AddTo(DrawList& list, DrawState state, float alpha) override;

private:
    void Fill(Mesh&, const Matrix&, const Color&) override { }

    std::vector<AssetRef<Picture>> _pictures; ///< one of each page is enough
};

}
