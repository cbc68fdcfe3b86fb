/*
 * Schedules and performs an activation of the chip on its object whenever that chip's container
 * cell changes to a real one.
 */
#include "match3/blocks/StaticCollectable.h"

#include "engine/SceneObject.h"
#include "engine/TypeBuilder.h"
#include "match3/board/chip/ChipComponent.h"
#include "match3/board/impact/Impact.h"

namespace Morvane::Match3 {

REGISTER_TYPE(StaticCollectable);

void StaticCollectable::OnWake()
{
    GetObject().Get<ChipComponent>()->ContainerCellChanged.Add(this, &StaticCollectable::OnContainerCellChanged);
}

void StaticCollectable::OnContainerCellChanged(Engine::Ref<CellComponent> now)
{
    // Null means that the chip now has no cell.
    if (now)
        GetObject().Get<ChipComponent>()->Impacts.ScheduleActivation()->Perform();
}

}
