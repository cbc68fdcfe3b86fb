#pragma once

#include "core/app/BaseBehaviour.h"
#include "engine/Event.h"
#include "match3/board/impact/ImpactTypeRef.h"

#include <memory>
#include <span>
#include <vector>

namespace Morvane::Match3 {

class CellComponent;
class ChipComponent;
class Impact;

/// Schedules impacts on cells. All impacts of one call share an id, from 1.
class ImpactSystem final : public Core::BaseBehaviour {
public:
    std::shared_ptr<Impact> ScheduleImpact(CellComponent& cell, int value, const ImpactTypeRef& type);
    /// One impact on each cell, in their order.
    std::vector<std::shared_ptr<Impact>> ScheduleImpact(
        std::span<const Engine::Ref<CellComponent>> cells, int value, const ImpactTypeRef& type);

    /// Whichever chip it is; after the chip's own event.
    Engine::Event<ChipComponent&> ChipConsumed;

private:
    int _lastImpactId = 0;
};

}
