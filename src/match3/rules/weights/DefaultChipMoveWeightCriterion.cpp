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
    const auto& chip = *GetObject().Get<ChipComponent>();
    const float wanted = _goals && chip.GetCell() ? _goals->GetCellRatio(*chip.GetCell()) : 0;
    return wanted * chip.GetSettings().GetRequiredMoveWeight() + chip.GetSettings().GetBaseMoveWeight() +
        AdditionalWeight;
}

}
