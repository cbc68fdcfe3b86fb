/*
 * Weighs a hit on its chip by the chip's settings and by how much the goals want its cell.
 */
#include "match3/rules/weights/DefaultChipMoveWeightCriterion.h"

#include "core/app/di/DependencyContainer.h"
#include "engine/TypeBuilder.h"
#include "match3/board/cell/CellComponent.h"
#include "match3/board/chip/ChipComponent.h"
#include "match3/board/chip/ChipComponentSettings.h"
#include "match3/rules/IGoalDemand.h"

namespace Morvane::Match3 {

REGISTER_TYPE(DefaultChipMoveWeightCriterion);

void DefaultChipMoveWeightCriterion::InjectDependencies(Core::DependencyContainer& container)
{
    _goals = container.ResolveOptional<IGoalDemand>();
}

float DefaultChipMoveWeightCriterion::CalculateWeight()
{
    if (!_chip)
        _chip = &*GetObject().Get<ChipComponent>();
    const float wanted = _goals && _chip->GetCell() ? _goals->GetCellRatio(*_chip->GetCell()) : 0;
    const auto& settings = _chip->GetSettings();
    // A ratio of 0.5, a required weight of 10, a base of 1 and nothing additional give 6. Without
    // goals or a cell, only the base and AdditionalWeight count.
    return wanted * settings.GetRequiredMoveWeight() + settings.GetBaseMoveWeight() + AdditionalWeight;
}

}
