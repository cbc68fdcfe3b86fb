#pragma once

#include "engine/TypeBuilder.h"
#include "engine/Vector.h"

#include <array>
#include <functional>
#include <vector>

namespace Morvane::Core {

/// Builds flights out of several curves.
class BezierMovementHelper {
public:
    /// The four points of a part, in their order.
    enum class PointType { StartPoint = 0, StartHandlePoint = 1, EndPoint = 2, EndHandlePoint = 3 };
    enum class BezierPointType { StartPoint = 0, EndPoint = 1 };

    static constexpr int BezierPartPiecesAmount = 4;

    /// A point where two curves meet, as seen from the point before it.
    struct BezierPoint {
        static void Describe(Engine::TypeBuilder<BezierPoint>& type);

        Engine::Vector3 GetStartPointHandle() const { return PointOffset + StartPointHandleOffset; }
        Engine::Vector3 GetEndPointHandle() const { return PointOffset + EndPointHandleOffset; }
        /// By turns that of a start and that of an end.
        static Engine::Vector3 GetHandle(int index, const std::vector<BezierPoint>& path);

        Engine::Vector3 PointOffset;
        Engine::Vector3 StartPointHandleOffset; ///< for the curve that leaves it
        Engine::Vector3 EndPointHandleOffset; ///< for the curve that arrives
    };

    /// One curve in the world.
    struct BezierPathPart {
        BezierPathPart(
            Engine::Vector3 start, Engine::Vector3 startHandle, Engine::Vector3 end, Engine::Vector3 endHandle)
            : Points { start, startHandle, end, endHandle }
        {
        }
        /// The first point is seen from `origin`, the second one from the first.
        BezierPathPart(Engine::Vector3 origin, const BezierPoint& start, const BezierPoint& end);

        Engine::Vector3& operator[](PointType type) { return Points[size_t(type)]; }
        Engine::Vector3 operator[](PointType type) const { return Points[size_t(type)]; }

        std::array<Engine::Vector3, BezierPartPiecesAmount> Points;
    };

    using VectorComparator = std::function<bool(Engine::Vector3 left, Engine::Vector3 right)>;

    /// Through all points; nothing for fewer than two.
    static std::vector<BezierPathPart> BuildPath(Engine::Vector3 start, const std::vector<BezierPoint>& points);
    /// In the order that a BezierPath takes.
    static std::vector<Engine::Vector3> BuildTweenPath(const std::vector<BezierPathPart>& path);
    static std::array<BezierPathPart, 2> SplitPart(const BezierPathPart& part, float ratio);
    /// How far along the path its best point lies; `comparator` says whether the left one is better.
    static float CalculateZeroPointRatio(
        const std::vector<BezierPathPart>& path, int precision, const VectorComparator& comparator);
    /// As seen against the plane's normal; on the line is not left.
    static bool IsPointLeftOfVector(Engine::Vector3 point, Engine::Vector3 vector, Engine::Vector3 planeNormal);

    /// Indices go round; negative ones throw an InvalidCastError.
    static PointType GetPointType(int index);
    static BezierPointType GetBezierPointType(int index);
};

}
