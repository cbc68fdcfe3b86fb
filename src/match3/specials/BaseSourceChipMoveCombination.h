#pragma once

#include "engine/Asset.h"
#include "match3/specials/Combination.h"

namespace Morvane::Match3 {

class CellProcessType;

/// The chip that the player moved flies onto the other one. Afterwards the source belongs to the cell it was moved to.
class BaseSourceChipMoveCombination : public Combination {
public:
    BaseSourceChipMoveCombination(ChipComponent& source, Engine::Ref<ChipComponent> target,
        Engine::AssetRef<CellProcessType> movingCellProcessType);

protected:
    Engine::Routine Prepare() override;

private:
    Engine::AssetRef<CellProcessType> _movingCellProcessType;
};

}
