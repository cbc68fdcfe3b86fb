/*
 * Turns the surfaces of a shape, given as signed distances, into triangle meshes and lays picture
 * patches onto them. For a surface, Net samples the distance at the corners of a grid, places a
 * point in each cell where the sign changes, joins the points around crossed edges and evens them
 * out; Wrap then asks the shape and the surface for what each point carries. For a patch, the
 * other Wrap marches a flat grid of points onto the surface that the patch lies on. Both wind
 * their triangles the same way, so that normals and winding agree.
 */
#include "Skinning.h"

#include <array>
#include <cmath>
#include <utility>

namespace Morvane::Tools {

namespace {

    constexpr Coat Bare { 0, 0, 0, 0 };

    struct Cell {
        int At[3] = {};
    };

    /// A grid around a surface with one point in each cell that the surface crosses.
    class Net {
    public:
        explicit Net(const Surface& surface)
            : _surface(surface)
            , _edge(surface.Edge)
        {
            Vector3 high;
            surface.GetBounds(_low, high);
            // This margin and the 2.5 added below keep the outermost corners clear of the bounds,
            // so that a crossed edge has cells on all four sides. A surface 10 edges wide gets 10
            // + 1.5 + 2.5 = 14 corners, from 1.5 edges before it to 1.5 behind it.
            _low = _low - Vector3::One() * (_edge * 1.5f);
            const Vector3 size = (high - _low) / _edge;
            _size = { { int(size.X + 2.5f), int(size.Y + 2.5f), int(size.Z + 2.5f) } };
            _values.resize(size_t(_size.At[0] * _size.At[1] * _size.At[2]));
            // -1 marks a cell without a point.
            _points.assign(_values.size(), -1);
            ForEach(0, [this](Cell cell) { _values[GetIndex(cell)] = _surface.GetDistance(GetCorner(cell)); });
            // A cell reaches to the next corner on each axis, so the last corner begins none:
            // hence the margin of 1.
            ForEach(1, [this](Cell cell) { PlacePoint(cell); });
            ForEach(1, [this](Cell cell) { Connect(cell); });
            for (int round = 0; round < 4; ++round)
                EvenOut();
        }

        std::vector<Vector3> Points;
        std::vector<uint32_t> Corners;

    private:
        template <class Call>
        void ForEach(int margin, const Call& call) const
        {
            for (int z = 0; z < _size.At[2] - margin; ++z)
                for (int y = 0; y < _size.At[1] - margin; ++y)
                    for (int x = 0; x < _size.At[0] - margin; ++x)
                        call(Cell { { x, y, z } });
        }
        size_t GetIndex(Cell cell) const
        {
            return size_t((cell.At[2] * _size.At[1] + cell.At[1]) * _size.At[0] + cell.At[0]);
        }
        Vector3 GetCorner(Cell cell) const
        {
            return _low + Vector3(float(cell.At[0]), float(cell.At[1]), float(cell.At[2])) * _edge;
        }

        /// In the middle of where the surface crosses the cell's edges.
        void PlacePoint(Cell cell)
        {
            Vector3 sum;
            int crossings = 0;
            for (int axis = 0; axis < 3; ++axis)
                for (int side = 0; side < 4; ++side) {
                    // The two bits of side choose one of the four parallel edges along the axis,
                    // which makes twelve edges for the three axes.
                    Cell from = cell;
                    from.At[(axis + 1) % 3] += side & 1;
                    from.At[(axis + 2) % 3] += side >> 1;
                    Cell to = from;
                    ++to.At[axis];
                    const float before = _values[GetIndex(from)];
                    const float behind = _values[GetIndex(to)];
                    if ((before < 0) == (behind < 0))
                        continue;
                    // Exactly one of the two values is negative here, so the divisor can't be
                    // zero. Values of -1 and 3 cross at -1 / (-1 - 3) = 0.25 of the way.
                    sum += Lerp(GetCorner(from), GetCorner(to), before / (before - behind));
                    ++crossings;
                }
            if (crossings == 0)
                return;
            _points[GetIndex(cell)] = int(Points.size());
            Points.push_back(sum / float(crossings));
        }

        /// Two triangles around each edge of the grid that the surface crosses.
        void Connect(Cell cell)
        {
            for (int axis = 0; axis < 3; ++axis) {
                const int u = (axis + 1) % 3;
                const int v = (axis + 2) % 3;
                Cell next = cell;
                ++next.At[axis];
                const bool isInside = _values[GetIndex(cell)] < 0;
                if (cell.At[u] == 0 || cell.At[v] == 0 || isInside == (_values[GetIndex(next)] < 0))
                    continue;
                // The four cells that share the crossed edge, in order around it. PlacePoint has
                // found the same crossing in each of them, so none still has -1.
                std::array<Cell, 4> around { cell, cell, cell, cell };
                --around[1].At[u];
                --around[2].At[u];
                --around[2].At[v];
                --around[3].At[v];
                std::array<uint32_t, 4> quad {};
                for (size_t i = 0; i < quad.size(); ++i)
                    quad[i] = uint32_t(_points[GetIndex(around[i])]);
                // The order above faces along the axis, which is outward only if the edge begins
                // inside. Otherwise swapping two opposite corners turns it round.
                if (!isInside)
                    std::swap(quad[1], quad[3]);
                const auto [a, b, c, d] = quad;
                // The quad is split along its shorter diagonal, which avoids thin triangles; both
                // ways keep the winding.
                if ((Points[a] - Points[c]).Length() > (Points[b] - Points[d]).Length())
                    Corners.insert(Corners.end(), { a, b, d, b, c, d });
                else
                    Corners.insert(Corners.end(), { a, b, c, a, c, d });
            }
        }

        /// Moves each point between its neighbours, and back onto the surface.
        void EvenOut()
        {
            std::vector<Vector3> sums(Points.size());
            std::vector<float> counts(Points.size());
            // Each triangle side counts for both its ends. On a closed surface two triangles share
            // a side, so each neighbour counts twice and the mean stays even.
            for (size_t i = 0; i < Corners.size(); ++i) {
                const uint32_t from = Corners[i];
                const uint32_t to = Corners[i % 3 == 2 ? i - 2 : i + 1];
                sums[from] += Points[to];
                sums[to] += Points[from];
                ++counts[from];
                ++counts[to];
            }
            // The sums were complete before the first point moves, so the result doesn't depend on
            // the order of the points.
            for (size_t i = 0; i < Points.size(); ++i) {
                Points[i] = Lerp(Points[i], sums[i] / counts[i], 0.5f);
                // Evening out pulls points off the curve. With an exact distance and a unit
                // normal, an error of 1 shrinks to 0.05 and then to 0.0025.
                for (int pull = 0; pull < 2; ++pull)
                    Points[i] -= _surface.GetNormal(Points[i]) * (_surface.GetDistance(Points[i]) * 0.95f);
            }
        }

        const Surface& _surface;
        const float _edge;
        Vector3 _low;
        Cell _size;
        std::vector<float> _values;
        std::vector<int> _points;
    };

}

Triangles Wrap(const Shape& shape, const Surface& surface)
{
    Net net(surface);
    Triangles triangles;
    // Corners are indices into net.Points, so the loop below has to keep the order of the points.
    triangles.Corners = std::move(net.Corners);
    for (const Vector3 place : net.Points) {
        const Vector3 normal = surface.GetNormal(place);
        triangles.Points.push_back({ place, normal, shape.GetCoat(surface, place),
            shape.GetOpenness(surface, place, normal), {}, surface.GetSkin(place) });
    }
    return triangles;
}

Triangles Wrap(const Shape& shape, const Patch& patch)
{
    // patch.On has to be a valid index into the surfaces.
    const Surface& surface = shape.Surfaces[size_t(patch.On)];
    const Vector3 right(std::cos(patch.Yaw), 0, -std::sin(patch.Yaw));
    // With a yaw of 0, ahead becomes (0, 0, 1) for an upright patch and (0, -1, 0) for one below.
    const Vector3 up = patch.IsBelow ? Vector3(std::sin(patch.Yaw), 0, std::cos(patch.Yaw)) : Vector3(0, 1, 0);
    const Vector3 ahead = Cross(right, up);
    const auto findSkin = [&](Vector3 place) {
        Vector3 nearest = place;
        for (int step = 0; step < 40; ++step) {
            place -= ahead * (surface.GetDistance(place) * 0.9f);
            if (surface.GetDistance(place) < surface.GetDistance(nearest))
                nearest = place;
        }
        return nearest - surface.GetNormal(nearest) * surface.GetDistance(nearest); // beside the body it is the outline
    };
    const Vector3 center = patch.IsBelow ? Vector3(patch.Center.X, 0, patch.Center.Y) : Vector3(patch.Center, 0.4f);
    const Vector3 middle = findSkin(center + ahead * 0.5f);

    Triangles triangles;
    const int cells = patch.Cells;
    for (int y = 0; y <= cells; ++y)
        for (int x = 0; x <= cells; ++x) {
            // Cells must be at least 1, as it divides here. With 4 cells, x = 1 gives 1 * 0.5 - 1
            // = -0.5.
            const Vector2 picture = Vector2(float(x), float(y)) * (2 / float(cells)) - Vector2 { 1, 1 };
            const Vector3 flat = middle + right * (picture.X * patch.HalfSize.X) + up * (picture.Y * patch.HalfSize.Y);
            const Vector3 place = findSkin(flat + ahead * 0.4f);
            triangles.Points.push_back({ place, surface.GetNormal(place), Bare, 1, picture, surface.GetSkin(place) });
        }
    for (int y = 0; y < cells; ++y)
        for (int x = 0; x < cells; ++x) {
            // Rows are cells + 1 points long. With 4 cells, x = 2 and y = 1 give below = 7 and
            // above = 12, thus the triangles 7 8 13 and 7 13 12.
            const auto below = uint32_t(y * (cells + 1) + x);
            const auto above = below + uint32_t(cells) + 1;
            triangles.Corners.insert(triangles.Corners.end(), { below, below + 1, above + 1, below, above + 1, above });
        }
    return triangles;
}

}
