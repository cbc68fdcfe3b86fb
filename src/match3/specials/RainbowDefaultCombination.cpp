/*
 * Gives a rainbow the colour of the ordinary chip it is swapped with, then schedules the rainbow's
 * own consumption. The colour is set first, because the impact type for that consumption is read
 * from the rainbow afterwards. If the impact is cancelled, the tag saved beforehand is passed to
 * the rainbow again.
 */
#include "match3/specials/RainbowDefaultCombination.h"

#include "engine/SceneObject.h"
#include "engine/TypeBuilder.h"
#include "match3/board/cell/CellProcessType.h"
#include "match3/board/chip/ChipComponent.h"
#include "match3/board/chip/ChipTagsComponent.h"
#include "match3/board/impact/Impact.h"
#include "match3/board/impact/ImpactType.h"
#include "match3/specials/RainbowComponent.h"
#include "match3/specials/RainbowSettings.h"

namespace Morvane::Match3 {

REGISTER_TYPE(RainbowDefaultCombination);

/// The matches of the swap may have taken one of the chips already.
Combination::Impacts RainbowDefaultCombination::ScheduleImpact()
{
    if (!GetSource() || !GetSource()->GetCell())
        return {};
    const auto rainbow = GetSource()->GetObject().Get<RainbowComponent>();
    _previousTargetChipTag = rainbow->GetCurrentTargetChipTag();
    // A target without a suitable tag yields none, so a colour that the rainbow already had stays.
    if (GetTarget())
        rainbow->SetCurrentTargetChipTag(
            GetTarget()->GetTags().FindFirstOf(rainbow->GetSettings().TargetChipTags, NestedChips::Visible));
    // No colour from before and none from the target: the rainbow is only activated.
    if (!rainbow->GetCurrentTargetChipTag())
        return { GetSource()->Impacts.ScheduleActivation() };
    const auto impact = GetSource()->Impacts.ScheduleConsumption(rainbow->GetCurrentSelfConsumptionImpactType());
    impact->Cancelling.Add(this, &RainbowDefaultCombination::OnSourceCancelling);
    return { impact };
}

void RainbowDefaultCombination::OnSourceCancelling()
{
    if (GetSource())
        GetSource()->GetObject().Get<RainbowComponent>()->SetCurrentTargetChipTag(_previousTargetChipTag);
}

}
