/*
 * Guides goals for chips that only come onto the board by being thrown. A cell is worth hitting
 * when its chip is a spawner whose template has the wanted tag, and the target is then the spawner
 * and not the wanted chip. When such chips already lie on the board, the weight of spawner cells
 * is changed by a ratio.
 */
#include "match3/mechanics/ways/ChipSpawnerRequirementHelper.h"

#include "engine/SceneObject.h"
#include "engine/TypeBuilder.h"
#include "match3/board/GridSystem.h"
#include "match3/board/chip/ChipTagsComponent.h"
#include "match3/levels/requirements/ChipStack.h"
#include "match3/mechanics/ways/ChipSpawner.h"

#include <algorithm>

namespace Morvane::Match3 {

REGISTER_TYPE(ChipSpawnerRequirementHelper);

void ChipSpawnerRequirementHelper::Describe(Engine::TypeBuilder<ChipSpawnerRequirementHelper>& type)
{
    type.Field("_hasRequiredChipsOnGridWeightModificationRatio",
        &ChipSpawnerRequirementHelper::_hasRequiredChipsOnGridWeightModificationRatio);
}

bool ChipSpawnerRequirementHelper::IsCellToImpact(const CellComponent& cell, const ImpactType* impactType) const
{
    const auto chip = cell.GetChip();
    const auto spawner = chip ? chip->GetObject().Get<ChipSpawner>() : nullptr;
    // The tag is looked for on what is thrown, not on the spawner's own chip. A spawner implies a
    // chip, so the later uses of chip need no check.
    return spawner && HasTag(spawner->GetSpawnedChip()) && !chip->Impacts.WillBeConsumed() &&
        CanBeImpacted(*chip, impactType);
}

std::shared_ptr<TargetCellInfo> ChipSpawnerRequirementHelper::CreateTargetCellInfo(CellComponent& cell) const
{
    const auto isSpawner = [](const ChipComponent& chip) { return bool(chip.GetObject().Get<ChipSpawner>()); };
    return std::make_shared<TargetCellInfo>(cell, FindInStack(cell, StackPart::Visible, isSpawner));
}

float ChipSpawnerRequirementHelper::GetCellModifyingRatio(const CellComponent&) const
{
    // Looks at the whole current zone and not at the cell asked about, so each cell gets the same
    // answer: by default 0.9 with a wanted chip in sight, otherwise 1.
    const bool isOnBoard = std::ranges::any_of(GetGrid().GetCells(GridArea::CurrentZone), [this](const auto& cell) {
        return bool(FindInStack(*cell, StackPart::Visible, [this](const auto& chip) { return HasTag(chip); }));
    });
    return isOnBoard ? _hasRequiredChipsOnGridWeightModificationRatio : 1;
}

}
