#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInjectable.h"
#include "engine/Vector.h"

#include <span>
#include <vector>

namespace Morvane::Core {
class ICustomRandom;
}

namespace Morvane::Match3 {

class GridSystem;
class IPlaceable;

/// Lays things out at random within its cells. The same seed gives the same arrangement.
class GenericPlacingArea : public Core::BaseBehaviour, public Core::IInjectable {
protected:
    using Positions = std::vector<Engine::Vector2Int>;

    void InjectDependencies(Core::DependencyContainer& container) override;

    /// Gives whether there was anything to place. It stays where it is when no arrangement is found.
    bool PlaceAllElements();

    std::vector<Engine::Ref<IPlaceable>> _elements;
    Positions _cellPositions;
    Engine::Ref<GridSystem> _gridSystem;

private:
    using Elements = std::span<const Engine::Ref<IPlaceable>>;

    /// The first one at this place, and all others around it.
    bool TryPlace(Engine::Vector2Int position, const Positions& cells, Elements elements);
    bool TryPlaceAnywhere(Positions cells, Elements elements);
    bool CanBePlaced(const IPlaceable& element, Engine::Vector2Int position, const Positions& cells) const;

    Engine::Ref<Core::ICustomRandom> _random;
    int _triesLeft = 0;
};

}
