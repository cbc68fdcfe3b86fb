#pragma once

#include "match3/board/chip/ChipTagSet.h"
#include "match3/mechanics/blockers/PreparedStubHolder.h"
#include "match3/mechanics/layers/IUnderlayGenerator.h"

namespace Morvane::Match3 {

class ImpactSystem;
class UnderlayComponent;
class UnderlayComponentProvider;
class UnderlayGeneratorsProvider;

/// A blocker over four cells. When it goes, it lays underlays there and on the twelve cells around.
class UnderlayGeneratorBox final : public PreparedStubHolder, public IUnderlayGenerator {
public:
    static void Describe(Engine::TypeBuilder<UnderlayGeneratorBox>& type);

    std::string GetUniqueName() const override { return "UnderlayGeneratorBox"; }

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void OnStubsFound() override;
    void OnStart() override;
    void OnHit(SingleStubChip& stub, const ImpactTypeRef& type) override;
    void OnConsumed() override;

    /// Along the border of a square, from its upper left cell.
    void LayAround(Engine::Vector2Int start, int side);
    void LayIn(CellComponent& cell);

    Engine::Ref<UnderlayComponent> _underlayPrefab;
    Engine::Ref<Engine::SceneObject> _underlaySpawnEffectPrefab;
    ImpactTypeRef _initUnderlayImpact;
    int _initialUnderlayHealth = 1;
    ChipTagSet _restrictedChipsForUnderlayGeneration; ///< their cells get none

    Engine::Ref<GridSystem> _gridSystem;
    Engine::Ref<ImpactSystem> _impactSystem;
    Engine::Ref<UnderlayComponentProvider> _underlays;
    Engine::Ref<UnderlayGeneratorsProvider> _generators;
    Engine::Vector2Int _upperLeft;
};

}
