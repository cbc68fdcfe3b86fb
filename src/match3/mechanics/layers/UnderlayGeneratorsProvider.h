/*
 * Holds the generators that may still lay underlays and announces changes, so that listeners can
 * read the list again.
 */
#pragma once

#include "core/app/BaseBehaviour.h"
#include "engine/Event.h"

#include <vector>

namespace Morvane::Match3 {

class IUnderlayGenerator;

/// Knows whether more underlays may come.
class UnderlayGeneratorsProvider final : public Core::BaseBehaviour {
public:
    void Register(IUnderlayGenerator& generator);
    void Unregister(IUnderlayGenerator& generator);

    // The live list, not a copy: registering or unregistering during a loop over it invalidates
    // the iterators.
    const std::vector<Engine::Ref<IUnderlayGenerator>>& GetUnderlayGenerators() const { return _generators; }
    Engine::Event<> Changed;

private:
    std::vector<Engine::Ref<IUnderlayGenerator>> _generators;
};

}
