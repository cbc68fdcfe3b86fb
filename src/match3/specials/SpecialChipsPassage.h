#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInitable.h"
#include "core/app/di/IInjectable.h"
#include "engine/Vector.h"

namespace Morvane::Core {
class Instantiator;
}

namespace Morvane::Match3 {

class CellComponent;
class GridSystem;
class GridZoneSystem;
class ShuffleFlightPresenter;

/// Takes the special chips that are left on a finished board along to the next one. Ordinary chips go back in exchange.
class SpecialChipsPassage final : public Core::BaseBehaviour, public Core::IInjectable, public Core::IInitable {
public:
    static void Describe(Engine::TypeBuilder<SpecialChipsPassage>& type);

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void Init() override;

    void OnMovingToNextZone();
    /// As near as possible to the same place on the new board; none when there is no ordinary chip.
    Engine::Ref<CellComponent> FindTarget(Engine::Vector2Int place) const;
    void Exchange(CellComponent& from, CellComponent& to) const;

    Engine::Ref<ShuffleFlightPresenter> _flight;

    Engine::Ref<GridSystem> _grid;
    Engine::Ref<GridZoneSystem> _zones;
    Engine::Ref<Core::Instantiator> _instantiator;
};

}
