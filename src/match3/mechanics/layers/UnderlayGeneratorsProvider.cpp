/*
 * Keeps the list of registered generators and tells listeners when it changes.
 */
#include "match3/mechanics/layers/UnderlayGeneratorsProvider.h"

#include "engine/TypeBuilder.h"
#include "match3/mechanics/layers/IUnderlayGenerator.h"

namespace Morvane::Match3 {

REGISTER_TYPE(UnderlayGeneratorsProvider);

void UnderlayGeneratorsProvider::Register(IUnderlayGenerator& generator)
{
    _generators.emplace_back(generator);
    Changed.Raise();
}

void UnderlayGeneratorsProvider::Unregister(IUnderlayGenerator& generator)
{
    // Removing a generator that is not listed raises no event; one registered twice goes entirely.
    if (std::erase(_generators, Engine::Ref(generator)) > 0)
        Changed.Raise();
}

}
