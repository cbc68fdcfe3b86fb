#pragma once

#include "core/app/di/IInjectable.h"
#include "core/presentation/movement/BezierMovementHelper.h"
#include "core/presentation/movement/MovementController.h"
#include "core/util/MinMaxRange.h"

namespace Morvane::Match3 {

/// Climbs the way the missile points, then bends towards the end; where the bend would be too sharp, it swings out.
class FireworkMissileMovementController final : public Core::MovementController, public Core::IInjectable {
public:
    static void Describe(Engine::TypeBuilder<FireworkMissileMovementController>& type);

private:
    using Points = std::vector<Core::BezierMovementHelper::BezierPoint>;

    void InjectDependencies(Core::DependencyContainer& container) override;
    Core::BezierPath CreatePath(Engine::Vector3 start, Engine::Vector3 end) override;
    void SmoothPath(size_t first, Points& points);
    Core::BezierMovementHelper::BezierPoint CreateSidePoint(
        Engine::Vector3 leg, Engine::Vector3 handle, Engine::Vector3 nextHandle) const;

    float _initialFlightDistance = 1;
    float _smoothnessDistance = 5;
    float _smoothnessAngle = 90; ///< in degrees; sharper bends swing out
    Core::MinMaxRange _smoothnessRadius;
    bool _randomizeSmoothingPointSide = false;

    Engine::Ref<Core::ICustomRandom> _random;
};

}
