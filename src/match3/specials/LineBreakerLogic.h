#pragma once

#include "engine/Event.h"
#include "match3/specials/BreakingDirection.h"
#include "match3/specials/ImpactWave.h"

namespace Morvane::Match3 {

class LineBreakingSettings;

/// One ray of a line breaker: hits cell after cell up to the board's edge or to a chip that stops it.
class LineBreakerLogic final : public ImpactWave {
public:
    explicit LineBreakerLogic(Engine::AssetRef<LineBreakingSettings> settings);

    /// The ray begins beside the centre.
    void ScheduleImpact(Engine::Vector2Int center, BreakingDirection direction, const ImpactTypeRef& type);
    void PerformImpacts();

    BreakingDirection GetDirection() const { return _direction; }

    /// With the seconds for each cell.
    Engine::Event<LineBreakerLogic&, float> OnPerforming;
    Engine::Event<LineBreakerLogic&> OnChipImpacted;
    /// The ray has hit what stops it.
    Engine::Event<LineBreakerLogic&> OnExplode;
    Engine::Event<LineBreakerLogic&> OnPerformed;

private:
    void OnHit(CellComponent& cell) override;
    void OnCompleted() override { OnPerformed.Raise(*this); }
    bool StopsRay(const CellComponent& cell) const;

    Engine::AssetRef<LineBreakingSettings> _settings;
    BreakingDirection _direction = BreakingDirection::Right;
};

}
