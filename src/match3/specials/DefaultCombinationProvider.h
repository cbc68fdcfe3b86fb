/*
 * Creates, through the instantiator, a combination whose type is the template argument. The base
 * has already settled the order of the chips, so they are passed on as they come, together with
 * the provider's cell process.
 */
#pragma once

#include "core/app/di/Instantiator.h"
#include "match3/specials/CombinationProvider.h"
#include "match3/specials/DefaultCombination.h"
#include "match3/specials/RainbowDefaultCombination.h"

namespace Morvane::Match3 {

/// For a special chip with an ordinary one, or moved into an empty cell.
template <class CreatedCombination>
class DefaultCombinationProvider : public CombinationProvider {
private:
    // The target may be none. A type used as the argument needs a constructor that takes the two
    // chips and the cell process type.
    std::shared_ptr<Combination> CreateInternal(ChipComponent& source, Engine::Ref<ChipComponent> target) final
    {
        return GetInstantiator().template InstantiateObject<CreatedCombination>(source, target, GetCellProcessType());
    }
};

// These classes add nothing but a name for each combination type, which the registration needs.
class BombDefaultCombinationProvider final : public DefaultCombinationProvider<BombDefaultCombination> { };
class FireworkDefaultCombinationProvider final : public DefaultCombinationProvider<FireworkDefaultCombination> { };
class LineBreakerDefaultCombinationProvider final
    : public DefaultCombinationProvider<LineBreakerDefaultCombination> { };
class RainbowDefaultCombinationProvider final : public DefaultCombinationProvider<RainbowDefaultCombination> { };

}
