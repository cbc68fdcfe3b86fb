#pragma once

#include "engine/Vector.h"

#include <vector>

namespace Morvane::Core {

/// A chain of cubic curves that is walked at even speed.
class BezierPath {
public:
    /// Four points for each curve: start, handle of the end, handle of the start, end.
    explicit BezierPath(std::vector<Engine::Vector3> points);
    static BezierPath Straight(Engine::Vector3 start, Engine::Vector3 end);

    float GetLength() const { return _lengths.back(); }
    /// After a part of the length. Beyond the ends it goes straight on.
    Engine::Vector3 GetPoint(float part) const;
    /// Where it is going there; not normalised.
    Engine::Vector3 GetDirection(float part) const;

private:
    static constexpr int StepsPerCurve = 16;

    /// 1.5 is the middle of the second curve.
    float FindPlace(float part) const;
    Engine::Vector3 Evaluate(float place) const;

    std::vector<Engine::Vector3> _points;
    std::vector<float> _lengths; ///< from the start to each step
};

}
