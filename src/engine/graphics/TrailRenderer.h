#pragma once

#include "engine/graphics/Picture.h"
#include "engine/graphics/Renderer.h"

#include <optional>
#include <vector>

namespace Morvane::Engine {

/// Draws a ribbon along the way that its object has come, thinner and fainter the longer ago that was.
class TrailRenderer final : public Renderer {
public:
    static void Describe(TypeBuilder<TrailRenderer>& type);

    /// How long each point of the way is seen, in seconds.
    float GetTime() const { return _time; }

    Rect GetArea() const override { return {}; }

private:
    struct Point {
        Vector2 Place;
        float Age = 0;
    };

    void OnLateUpdate() override;
    void OnDisabled() override;
    void Fill(Mesh& mesh, const Matrix&, const Color& tint) override;

    /// Both edges of the ribbon beside a point.
    std::pair<Vertex, Vertex> GetEdges(size_t point, const Color& tint) const;

    AssetRef<Picture> _picture; ///< its right end is at the object
    float _time = 0.3f;
    float _width = 0.3f;

    std::optional<Vector2> _place; ///< where the object was last
    std::vector<Point> _points; ///< the youngest last
};

}
