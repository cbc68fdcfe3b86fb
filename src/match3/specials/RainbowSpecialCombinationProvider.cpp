#include "match3/specials/RainbowSpecialCombinationProvider.h"

#include "core/app/di/Instantiator.h"
#include "engine/TypeBuilder.h"
#include "match3/board/chip/ChipComponent.h"
#include "match3/specials/RainbowSpecialCombination.h"

namespace Morvane::Match3 {

REGISTER_TYPE(RainbowBombCombinationProvider);
REGISTER_TYPE(RainbowFireworkCombinationProvider);
REGISTER_TYPE(RainbowLineBreakerCombinationProvider);

void RainbowSpecialCombinationProvider::Describe(Engine::TypeBuilder<RainbowSpecialCombinationProvider>& type)
{
    type.Base<CombinationProvider>().Field("_chipPrefabs", &RainbowSpecialCombinationProvider::ChipPrefabs);
}

std::shared_ptr<Combination> RainbowSpecialCombinationProvider::CreateInternal(
    ChipComponent& source, Engine::Ref<ChipComponent> target)
{
    return GetInstantiator().InstantiateObject<RainbowSpecialCombination>(source, target, *this);
}

}
