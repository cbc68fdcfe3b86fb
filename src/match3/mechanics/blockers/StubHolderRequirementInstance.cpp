/*
 * Follows generated chips to the blockers they belong to and hands each blocker to the derived
 * goal through Listen, however many of its chips turn up.
 */
#include "match3/mechanics/blockers/StubHolderRequirementInstance.h"

#include "engine/SceneObject.h"
#include "match3/board/chip/ChipComponent.h"
#include "match3/mechanics/blockers/BaseStubHolder.h"
#include "match3/mechanics/blockers/SingleStubChip.h"

#include <algorithm>

namespace Morvane::Match3 {

void StubHolderRequirementInstance::OnChipGenerated(ChipComponent& chip, GenerationSource)
{
    const auto stub = IsRequirementChip(chip) ? chip.GetObject().Get<SingleStubChip>() : nullptr;
    const auto holder = stub ? stub->GetStubHolder() : nullptr;
    // The second stub of the same holder stops here, so Listen runs once per holder.
    if (!holder || std::ranges::find(_holders, holder) != _holders.end())
        return;
    _holders.push_back(holder);
    Listen(*holder);
}

}
