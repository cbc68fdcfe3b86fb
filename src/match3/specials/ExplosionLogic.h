#pragma once

#include "engine/Event.h"
#include "engine/Vector.h"
#include "match3/specials/ImpactWave.h"

namespace Morvane::Match3 {

class ExplosiveSettings;

/// Hits every cell around one, the nearer ones first.
class ExplosionLogic final : public ImpactWave {
public:
    explicit ExplosionLogic(Engine::AssetRef<ExplosiveSettings> settings);

    /// Within so many columns and rows.
    void ScheduleSquareImpact(Engine::Vector2Int epicenter, int offset, const ImpactTypeRef& type);
    void ScheduleRadiusImpact(Engine::Vector2Int epicenter, float radius, const ImpactTypeRef& type);
    /// Cells nearer than the given radius are hit at once.
    void PerformImpacts(float immediateRadius);

    Engine::Event<> OnPerforming;
    Engine::Event<ExplosionLogic&> OnPerformed;

private:
    void OnCompleted() override { OnPerformed.Raise(*this); }
    float CalculateExplodeTime(float distance, float immediateRadius) const;

    Engine::AssetRef<ExplosiveSettings> _settings;
    float _radius = 0; ///< over which the delay grows
};

}
