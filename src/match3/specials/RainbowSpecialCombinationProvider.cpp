/*
 * Creates one of three combination types, each from its own provider. The types differ in
 * CreateInternal alone; the replacement chips come from the field that they share through their
 * base.
 */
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
    // Includes what the base describes. The three providers declare no Describe of their own, so
    // the name finds this one for them too.
    type.Base<CombinationProvider>().Field("_chipPrefabs", &RainbowSpecialCombinationProvider::ChipPrefabs);
}

std::shared_ptr<Combination> RainbowBombCombinationProvider::CreateInternal(
    ChipComponent& source, Engine::Ref<ChipComponent> target)
{
    // The combination keeps a reference to this provider and reads ChipPrefabs at each
    // replacement, not now, so later changes to the list still count.
    return GetInstantiator().InstantiateObject<RainbowBombCombination>(source, target, *this);
}

std::shared_ptr<Combination> RainbowFireworkCombinationProvider::CreateInternal(
    ChipComponent& source, Engine::Ref<ChipComponent> target)
{
    return GetInstantiator().InstantiateObject<RainbowFireworkCombination>(source, target, *this);
}

std::shared_ptr<Combination> RainbowLineBreakerCombinationProvider::CreateInternal(
    ChipComponent& source, Engine::Ref<ChipComponent> target)
{
    return GetInstantiator().InstantiateObject<RainbowLineBreakerCombination>(source, target, *this);
}

}
