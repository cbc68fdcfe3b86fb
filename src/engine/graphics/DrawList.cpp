/*
 * Gathers the triangles of a picture in shared arrays and describes them as batches, each a run of
 * indices with one state. Views and effects are stored once and named by their number, so a view
 * must be added before a mesh that uses it. Equal numbers then let neighbouring meshes share a
 * batch.
 */
#include "engine/graphics/DrawList.h"

#include "engine/graphics/Mesh.h"

#include <algorithm>

namespace Morvane::Engine {

namespace {

    /// Rooms have the largest textures and are wider than most windows. What lies beside the window is not even read.
    bool IsHiddenRoom(const Mesh& mesh, const Mesh::Part& part, const ViewMatrix& view)
    {
        if (!part.Texture || !part.Texture->GetSettings().IsOpaque)
            return false;
        // These are the window's own edges, so least stays at 1 only if no corner lies left of the
        // right edge, and most likewise. A part without indices counts as hidden.
        float least = 1, most = -1;
        for (uint32_t i = part.FirstIndex; i < part.FirstIndex + part.IndexCount; ++i) {
            const Vector3& position = mesh.Vertices[mesh.Indices[i]].Position;
            const float seen = view[0] * position.X + view[4] * position.Y + view[12];
            least = std::min(least, seen);
            most = std::max(most, seen);
        }
        return least >= 1 || most <= -1;
    }

}

uint32_t PackColor(Color color)
{
    const float alpha = std::clamp(color.A, 0.f, 1.f);
    const auto part = [](float value) { return uint32_t(std::clamp(value, 0.f, 1.f) * 255 + 0.5f); };
    // White at half alpha gives 0.5 * 255 + 0.5 = 128 in all four bytes.
    return part(color.R * alpha) | part(color.G * alpha) << 8 | part(color.B * alpha) << 16 | part(alpha) << 24;
}

ViewMatrix MakeFlatView(const Rect& area)
{
    const Vector2 scale { 2 / area.Width, 2 / area.Height };
    const Vector2 center = area.GetCenter();
    // An area from 0 to 200 has scale 0.01 and centre 100, so x = 0 lands on -1 and x = 200 on 1.
    // The zeros for depth flatten everything to 0.
    return { scale.X, 0, 0, 0, 0, scale.Y, 0, 0, 0, 0, 0, 0, -center.X * scale.X, -center.Y * scale.Y, 0, 1 };
}

void DrawList::Clear()
{
    Vertices.clear();
    Indices.clear();
    Batches.clear();
    Views.clear();
    Effects.clear();
    Models.clear();
    Soon.clear();
}

/// Kept upside down, as the picture is drawn: a window takes it over like that without looking at each pixel.
int DrawList::AddView(const ViewMatrix& view)
{
    ViewMatrix turned = view;
    for (const size_t up : { 1, 5, 9, 13 })
        turned[up] = -turned[up];
    const auto found = std::ranges::find(Views, turned);
    if (found != Views.end())
        return int(found - Views.begin());
    Views.push_back(turned);
    return int(Views.size()) - 1;
}

int DrawList::AddEffect(const Effect& effect)
{
    const auto found = std::ranges::find(Effects, effect);
    if (found != Effects.end())
        return int(found - Effects.begin());
    Effects.push_back(effect);
    return int(Effects.size()) - 1;
}

void DrawList::Add(DrawState state, const Mesh& mesh)
{
    const auto first = uint32_t(Vertices.size());
    Vertices.insert(Vertices.end(), mesh.Vertices.begin(), mesh.Vertices.end());
    for (const auto& part : mesh.Parts) {
        if (IsHiddenRoom(mesh, part, Views[size_t(state.View)]))
            continue;
        const size_t firstIndex = Indices.size();
        Indices.resize(firstIndex + part.IndexCount);
        // The mesh counts from its own first vertex: behind 100 earlier vertices, its index 3
        // becomes 103.
        for (size_t i = 0; i < part.IndexCount; ++i)
            Indices[firstIndex + i] = first + mesh.Indices[part.FirstIndex + i];

        state.Texture = part.Texture;
        // Only the last batch may be joined; reaching further back would change what covers what.
        if (Batches.empty() || Batches.back().State != state)
            Batches.push_back({ state, uint32_t(firstIndex), 0 });
        Batches.back().IndexCount += part.IndexCount;
    }
}

}
