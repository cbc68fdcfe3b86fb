/*
 * Declares the shared list through which goals, weights and placing areas find the hidden objects.
 */
#pragma once

#include "core/app/BaseBehaviour.h"
#include "engine/Event.h"

#include <vector>

namespace Morvane::Match3 {

class CellComponent;
class HiddenObject;

/// Knows everything that lies hidden on the board.
class HiddenObjectProvider final : public Core::BaseBehaviour {
public:
    void Register(HiddenObject& hiddenObject);
    void Unregister(HiddenObject& hiddenObject);

    // Gives the list itself, not a copy: registering or unregistering during a loop over it breaks
    // the loop.
    const std::vector<Engine::Ref<HiddenObject>>& GetHiddenObjects() const { return _hiddenObjects; }
    bool HasObjectBelow(const CellComponent& cell) const;

    Engine::Event<HiddenObject&> HiddenObjectAdded;

private:
    std::vector<Engine::Ref<HiddenObject>> _hiddenObjects;
};

}
