/*
 * Draws ids from one counter and leaves it to each cell to schedule its own impact.
 */
#include "match3/board/impact/ImpactSystem.h"

#include "engine/TypeBuilder.h"
#include "match3/board/cell/CellComponent.h"

namespace Morvane::Match3 {

REGISTER_TYPE(ImpactSystem);

std::shared_ptr<Impact> ImpactSystem::ScheduleImpact(CellComponent& cell, int value, const ImpactTypeRef& type)
{
    return cell.Impacts.Schedule(value, type, ++_lastImpactId);
}

std::vector<std::shared_ptr<Impact>> ImpactSystem::ScheduleImpact(
    std::span<const Engine::Ref<CellComponent>> cells, int value, const ImpactTypeRef& type)
{
    std::vector<std::shared_ptr<Impact>> impacts;
    // An empty list uses up no id.
    if (cells.empty())
        return impacts;
    // Drawn once before the loop: after id 4, three cells all get 5.
    const int id = ++_lastImpactId;
    for (const auto& cell : cells)
        impacts.push_back(cell->Impacts.Schedule(value, type, id));
    return impacts;
}

}
