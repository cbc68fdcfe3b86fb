/*
 * Keeps one block reason on whichever chip stands in a cell, for as long as this object lives.
 * Each change of chip frees the one that left before the new one is blocked, and the destructor
 * frees the last.
 */
#include "match3/mechanics/layers/CellBlock.h"

#include "match3/board/cell/CellComponent.h"
#include "match3/board/chip/BlockReason.h"
#include "match3/board/chip/ChipComponent.h"
#include "match3/board/chip/ChipStatusController.h"

namespace Morvane::Match3 {

CellBlock::CellBlock(CellComponent& cell, Engine::AssetRef<BlockReason> reason)
    : _cell(cell)
    , _reason(std::move(reason))
{
    cell.ChipChanged.Add(this, &CellBlock::OnChipChanged);
    // A chip that is already there is blocked by hand, with no previous chip to free.
    OnChipChanged(cell, nullptr);
}

CellBlock::~CellBlock()
{
    if (_cell)
        Free(_cell->GetChip());
}

void CellBlock::OnChipChanged(CellComponent& cell, Engine::Ref<ChipComponent> previous)
{
    Free(previous);
    if (const auto chip = cell.GetChip())
        chip->GetStatus().HandleBlock(BlockStatus::Blocked, _reason);
}

void CellBlock::Free(const Engine::Ref<ChipComponent>& chip) const
{
    if (chip)
        chip->GetStatus().HandleBlock(BlockStatus::Free, _reason);
}

}
