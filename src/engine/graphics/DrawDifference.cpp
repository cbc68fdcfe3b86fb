/*
 * Compares the batches of two pictures and gives the few rectangles of the window that must be
 * drawn again. FindDifference pairs batches from both ends of the lists, compares the pairs
 * triangle by triangle, and searches the unpaired middle for triangles that came or went.
 * Differing triangles go as boxes into a Difference, which keeps at most three of them and finally
 * turns them into separate areas of whole pixels, or gives up when they are too large. JoinAreas
 * runs given areas through the same Difference, and CutToArea finds what of a batch touches one
 * area.
 */
#include "engine/graphics/DrawDifference.h"

#include <algorithm>
#include <cmath>
#include <functional>
#include <initializer_list>
#include <ranges>
#include <utility>

namespace Morvane::Engine {

namespace {

    /// Each one costs a walk through the whole list.
    constexpr size_t MostAreas = 3;
    /// Of the window; beyond that drawing everything is as quick.
    constexpr float LargestPart = 0.7f;

    /// Grows around what is put in.
    struct Bounds {
        void Add(Vector2 point)
        {
            Least = { std::min(Least.X, point.X), std::min(Least.Y, point.Y) };
            Most = { std::max(Most.X, point.X), std::max(Most.Y, point.Y) };
        }
        void Add(const Bounds& other)
        {
            Add(other.Least);
            Add(other.Most);
        }
        float GetArea() const { return (Most.X - Least.X) * (Most.Y - Least.Y); }
        // Boxes that merely share an edge do not overlap, as no pixel lies in both.
        bool Overlaps(const Bounds& other) const
        {
            return Least.X < other.Most.X && other.Least.X < Most.X && Least.Y < other.Most.Y && other.Least.Y < Most.Y;
        }
        // Unlike Overlaps this counts a shared edge, so CutToArea rather keeps a triangle too many
        // than loses one.
        bool Touches(const RectInt& area) const
        {
            return Least.X <= float(area.GetXMax()) && Least.Y <= float(area.GetYMax()) && Most.X >= float(area.X) &&
                Most.Y >= float(area.Y);
        }

        // Starts inside out, so that the first point added becomes both corners. Before that,
        // GetArea multiplies two negative sides and gives a huge positive number, so add a point
        // first.
        Vector2 Least { 1e9f, 1e9f };
        Vector2 Most { -1e9f, -1e9f };
    };

    /// From -1 to 1 across the window.
    Vector2 Project(const ViewMatrix& view, Vector2 point)
    {
        return { view[0] * point.X + view[4] * point.Y + view[12], view[1] * point.X + view[5] * point.Y + view[13] };
    }

    /// What triangles with these corners cover of the window.
    Bounds See(const ViewMatrix& view, std::initializer_list<Vector2> points, Vector2Int windowSize)
    {
        Bounds bounds;
        // The views of a DrawList are already turned upside down, so y counts from the upper edge
        // here. In a window 1000 pixels wide, a projected x of 0.5 becomes (0.5 + 1) * 1000 / 2 =
        // 750.
        for (const Vector2 point : points)
            bounds.Add((Project(view, point) + Vector2 { 1, 1 }) * Vector2(windowSize) / 2);
        return bounds;
    }

    // Collects boxes in pixels from the upper left corner. They stay fractional and may reach
    // beyond the window until FindSeparateParts rounds and cuts them.
    class Difference {
    public:
        explicit Difference(Vector2Int windowSize)
            : _windowSize(windowSize)
        {
        }

        void Add(const ViewMatrix& view, std::initializer_list<Vector2> points) { Add(See(view, points, _windowSize)); }

        void Add(const RectInt& area) { Add(Bounds { Vector2(area.GetMin()), Vector2(area.GetMax()) }); }

        std::optional<std::vector<RectInt>> GetAreas() const
        {
            float sum = 0;
            std::vector<RectInt> areas;
            for (const Bounds& part : FindSeparateParts()) {
                areas.push_back(
                    RectInt::Between({ int(part.Least.X), int(part.Least.Y) }, { int(part.Most.X), int(part.Most.Y) }));
                sum += part.GetArea();
            }
            // The parts are separate by now, so the sum counts no pixel twice.
            if (sum > LargestPart * float(_windowSize.X) * float(_windowSize.Y))
                return std::nullopt;
            return areas;
        }

    private:
        /// Joins the part where that makes the least new area.
        void Add(const Bounds& bounds)
        {
            auto nearest = _parts.end();
            float least = 0;
            for (auto part = _parts.begin(); part != _parts.end(); ++part) {
                Bounds joined = *part;
                joined.Add(bounds);
                // Negative when the two overlap enough: boxes of 10 by 10 at x 0 and x 5 join to
                // 150, and 150 - 100 - 100 = -50. At x 0 and x 100 they join to 1100, which wastes
                // 900.
                const float more = joined.GetArea() - part->GetArea() - bounds.GetArea();
                if (nearest == _parts.end() || more < least)
                    std::tie(nearest, least) = std::pair(part, more);
            }
            // A box that costs nothing extra is joined at once. Others open a new part until there
            // are MostAreas of them; from then on the cheapest join is taken, whatever it wastes.
            if (nearest != _parts.end() && (least <= 0 || _parts.size() == MostAreas))
                nearest->Add(bounds);
            else
                _parts.push_back(bounds);
        }

        /// In whole pixels of the window. Where two overlapped, what shines through would be drawn twice.
        std::vector<Bounds> FindSeparateParts() const
        {
            std::vector<Bounds> separate;
            for (const auto& [least, most] : _parts) {
                // One pixel more on each side allows for rounding and soft edges: 10.4 to 20.2
                // becomes 9 to 22. The limits of the window come last, so the margin cannot leave
                // it.
                Bounds part { { std::max(std::floor(least.X) - 1, 0.f), std::max(std::floor(least.Y) - 1, 0.f) },
                    { std::min(std::ceil(most.X) + 1, float(_windowSize.X)),
                        std::min(std::ceil(most.Y) + 1, float(_windowSize.Y)) } };
                // What lies wholly beside the window has turned empty or inside out through the
                // limits above.
                if (part.Least.X >= part.Most.X || part.Least.Y >= part.Most.Y)
                    continue;
                for (auto other = separate.begin(); other != separate.end();) {
                    if (part.Overlaps(*other)) {
                        part.Add(*other);
                        separate.erase(other);
                        // The part has grown and may now reach one that was passed before, so the
                        // search starts over. It ends because each join takes one away from the
                        // list.
                        other = separate.begin();
                    } else
                        ++other;
                }
                separate.push_back(part);
            }
            return separate;
        }

        Vector2Int _windowSize;
        std::vector<Bounds> _parts;
    };

    const Vertex& GetVertex(const DrawList& list, uint32_t index) { return list.Vertices[list.Indices[index]]; }

    Vector2 GetCorner(const DrawList& list, uint32_t index) { return GetVertex(list, index).Position.Flat(); }

    /// Else nobody knows here what one covered that has gone.
    bool HaveSameBodies(const DrawList& before, std::span<const DrawList::Batch> batchesBefore, const DrawList& after,
        std::span<const DrawList::Batch> batchesAfter)
    {
        const auto isBody = std::views::filter([](const auto& batch) { return batch.State.Model >= 0; });
        return std::ranges::equal(
            batchesBefore | isBody, batchesAfter | isBody, [&](const auto& left, const auto& right) {
                const DrawnModel& old = before.Models[size_t(left.State.Model)];
                const DrawnModel& now = after.Models[size_t(right.State.Model)];
                // Looks and View are not compared. When a body only moves or changes its pose, the
                // caller has to tell where through the areas given to FindDifference.
                return old.Renderer == now.Renderer && old.Alpha == now.Alpha;
            });
    }

    /// What hangs before a camera that shakes stays where it was, but for rounding.
    bool IsSamePlace(float before, float after) { return std::abs(before - after) < 1e-4f; }

    /// Wherever the two lists keep their effects, and whatever their cameras have done.
    bool IsSameState(const DrawList& list, const DrawState& state, const DrawList& otherList, const DrawState& other)
    {
        // Effect numbers count within their own list, so the effects themselves are compared; -1
        // has no entry to look up and equals only another -1. View is left out, as HasSameCorners
        // deals with it.
        return state.Texture == other.Texture && state.Clip == other.Clip && state.Model == other.Model &&
            (state.Effect < 0 || other.Effect < 0
                    ? state.Effect == other.Effect
                    : list.Effects[size_t(state.Effect)] == otherList.Effects[size_t(other.Effect)]);
    }

    bool IsSameSight(const ViewMatrix& view, const Vertex& corner, const ViewMatrix& otherView, const Vertex& other)
    {
        // Compares where the corners land, since different views can show them in the same place.
        // The tolerance of 1e-4 is a tenth of a pixel in a window 2000 pixels wide. Depth plays no
        // part.
        const Vector2 place = Project(view, corner.Position.Flat());
        const Vector2 otherPlace = Project(otherView, other.Position.Flat());
        return corner.Texture == other.Texture && corner.Color == other.Color && IsSamePlace(place.X, otherPlace.X) &&
            IsSamePlace(place.Y, otherPlace.Y);
    }

    // Only points into a list and a batch, both of which must outlive it and stay unchanged
    // meanwhile.
    struct Triangle {
        const DrawList* List;
        const DrawState* State;
        uint32_t First; ///< of its indices

        bool operator==(const Triangle& other) const
        {
            return HasSameCorners(other) && IsSameState(*List, *State, *other.List, *other.State);
        }

        bool HasSameCorners(const Triangle& other) const
        {
            const ViewMatrix& view = List->Views[size_t(State->View)];
            const ViewMatrix& otherView = other.List->Views[size_t(other.State->View)];
            const bool isSameView = view == otherView;
            for (uint32_t i = 0; i < 3; ++i) {
                const Vertex& corner = GetVertex(*List, First + i);
                const Vertex& otherCorner = GetVertex(*other.List, other.First + i);
                // With equal views the raw corners can be compared exactly, which spares
                // projecting them.
                if (isSameView ? corner != otherCorner : !IsSameSight(view, corner, otherView, otherCorner))
                    return false;
            }
            return true;
        }

        void AddTo(Difference& difference) const
        {
            difference.Add(List->Views[size_t(State->View)],
                { GetCorner(*List, First), GetCorner(*List, First + 1), GetCorner(*List, First + 2) });
        }
    };

    std::vector<Triangle> GetTriangles(const DrawList& list, std::span<const DrawList::Batch> batches)
    {
        // The triangles keep the address of each batch's state, so the loop has to go over the
        // caller's batches by reference and not over copies.
        std::vector<Triangle> triangles;
        for (const auto& batch : batches)
            for (uint32_t i = batch.FirstIndex; i < batch.FirstIndex + batch.IndexCount; i += 3)
                triangles.push_back({ &list, &batch.State, i });
        return triangles;
    }

    /// How many the two begin with that are alike, and how many of the rest they end with.
    template <class Range, class Alike>
    std::pair<size_t, size_t> FindCommonEnds(const Range& before, const Range& after, Alike isAlike)
    {
        const auto head = std::ranges::mismatch(before, after, isAlike).in1 - before.begin();
        // The search from the back stops where the head ended, so nothing counts for both ends.
        // With A B A before and A after, the head is 1 and the tail 0, which leaves B A as gone.
        const auto tail =
            std::ranges::mismatch(before.rbegin(), before.rend() - head, after.rbegin(), after.rend() - head, isAlike)
                .in1 -
            before.rbegin();
        return { size_t(head), size_t(tail) };
    }

}

std::optional<std::vector<RectInt>> FindDifference(const DrawList& before,
    std::span<const DrawList::Batch> batchesBefore, const DrawList& after,
    std::span<const DrawList::Batch> batchesAfter, Vector2Int windowSize, std::span<const RectInt> bodies)
{
    // Without the same bodies in the same order no area can be worked out, and the caller is told
    // to draw everything.
    if (!HaveSameBodies(before, batchesBefore, after, batchesAfter))
        return std::nullopt;
    Difference difference(windowSize);
    for (const auto& area : bodies)
        difference.Add(area);

    // Positions are not looked at here: a batch that has only moved still finds its partner, and
    // addMoved then sorts out which triangles differ.
    const auto [head, tail] = FindCommonEnds(batchesBefore, batchesAfter, [&](const auto& left, const auto& right) {
        return left.IndexCount == right.IndexCount && IsSameState(before, left.State, after, right.State);
    });
    const auto addMoved = [&](const DrawList::Batch& old, const DrawList::Batch& now) {
        for (uint32_t i = 0; i < now.IndexCount; i += 3) {
            const Triangle from { &before, &old.State, old.FirstIndex + i };
            const Triangle to { &after, &now.State, now.FirstIndex + i };
            if (from.HasSameCorners(to))
                continue;
            // Both places count: the old one has to be uncovered and the new one filled.
            from.AddTo(difference);
            to.AddTo(difference);
        }
    };
    for (size_t i = 0; i < head; ++i)
        addMoved(batchesBefore[i], batchesAfter[i]);
    for (size_t i = 1; i <= tail; ++i)
        addMoved(batchesBefore[batchesBefore.size() - i], batchesAfter[batchesAfter.size() - i]);

    // Something has come or gone between them.
    const auto gone = GetTriangles(before, batchesBefore.subspan(head, batchesBefore.size() - head - tail));
    const auto come = GetTriangles(after, batchesAfter.subspan(head, batchesAfter.size() - head - tail));
    // Works on single triangles, so a batch that has grown does not count as a whole. If 10
    // different triangles become 11 with a new one after the fourth, first is 4 and last is 6,
    // which leaves none gone and one come.
    const auto [first, last] = FindCommonEnds(gone, come, std::equal_to());
    for (const auto* triangles : { &gone, &come })
        for (const auto& triangle : std::span(*triangles).subspan(first, triangles->size() - first - last))
            triangle.AddTo(difference);
    return difference.GetAreas();
}

std::vector<RectInt> JoinAreas(std::span<const RectInt> areas, Vector2Int windowSize)
{
    // The result can cover more than was asked for: each area gains the margin of
    // FindSeparateParts, and joins fill gaps. In a window of 1000 by 1000, a single area of 900 by
    // 900 exceeds LargestPart and becomes the whole window.
    Difference difference(windowSize);
    for (const auto& area : areas)
        difference.Add(area);
    return difference.GetAreas().value_or(std::vector { RectInt { 0, 0, windowSize.X, windowSize.Y } });
}

DrawList::Batch CutToArea(
    const DrawList& list, const DrawList::Batch& batch, const RectInt& area, Vector2Int windowSize)
{
    const ViewMatrix& view = list.Views[size_t(batch.State.View)];
    // Stays at a count of 0 when no triangle touches the area, so the caller can skip the batch.
    DrawList::Batch part { batch.State, batch.FirstIndex, 0 };
    for (uint32_t i = batch.FirstIndex; i < batch.FirstIndex + batch.IndexCount; i += 3) {
        const auto corners = { GetCorner(list, i), GetCorner(list, i + 1), GetCorner(list, i + 2) };
        if (!See(view, corners, windowSize).Touches(area))
            continue;
        if (part.IndexCount == 0)
            part.FirstIndex = i;
        // A batch is one unbroken run of indices, so triangles between two that touch stay in. If
        // those at 33 and 39 touch, the run begins at 33 and has 39 + 3 - 33 = 9 indices.
        part.IndexCount = i + 3 - part.FirstIndex;
    }
    return part;
}

}
