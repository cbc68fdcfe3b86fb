#pragma once

#include "engine/Asset.h"
#include "engine/Ref.h"
#include "engine/Routine.h"

namespace Morvane::Match3 {

class CellComponent;
class CellProcessType;

/// Lets the chips of two cells change places, and keeps them and their cells busy until both have arrived or are gone.
/// The first cell's chip is the one that the player moves; one of the cells may be empty.
Engine::Routine ExchangeChips(Engine::Ref<CellComponent> from, Engine::Ref<CellComponent> to,
    Engine::AssetRef<CellProcessType> movingCellProcessType);

}
