#include "match3/specials/DefaultCombinationProvider.h"

#include "engine/TypeBuilder.h"
#include "match3/board/cell/CellProcessType.h"
#include "match3/board/chip/ChipTag.h"

namespace Morvane::Match3 {

REGISTER_TYPE(BombDefaultCombinationProvider);
REGISTER_TYPE(FireworkDefaultCombinationProvider);
REGISTER_TYPE(LineBreakerDefaultCombinationProvider);
REGISTER_TYPE(RainbowDefaultCombinationProvider);

void BombDefaultCombinationProvider::Describe(Engine::TypeBuilder<BombDefaultCombinationProvider>& type)
{
    type.Base<CombinationProvider>();
}

void FireworkDefaultCombinationProvider::Describe(Engine::TypeBuilder<FireworkDefaultCombinationProvider>& type)
{
    type.Base<CombinationProvider>();
}

void LineBreakerDefaultCombinationProvider::Describe(Engine::TypeBuilder<LineBreakerDefaultCombinationProvider>& type)
{
    type.Base<CombinationProvider>();
}

void RainbowDefaultCombinationProvider::Describe(Engine::TypeBuilder<RainbowDefaultCombinationProvider>& type)
{
    type.Base<CombinationProvider>();
}

}
