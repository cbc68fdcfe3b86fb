#pragma once

#include "engine/Asset.h"
#include "engine/Ref.h"

namespace Morvane::Match3 {

class BlockReason;
class CellComponent;
class ChipComponent;

/// Blocks the chip in a cell, whichever that is, until it goes.
class CellBlock final : public Engine::Object {
public:
    CellBlock(CellComponent& cell, Engine::AssetRef<BlockReason> reason);
    ~CellBlock() override;

private:
    void OnChipChanged(CellComponent& cell, Engine::Ref<ChipComponent> previous);
    void Free(const Engine::Ref<ChipComponent>& chip) const;

    Engine::Ref<CellComponent> _cell;
    Engine::AssetRef<BlockReason> _reason;
};

}
