#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IDisposable.h"
#include "core/app/di/IInjectable.h"
#include "core/app/general/Token.h"
#include "core/app/invocation/DeferredInvocation.h"
#include "engine/Vector.h"
#include "match3/board/cell/ICellImpactReceiver.h"
#include "match3/board/chip/ChipTagSet.h"
#include "match3/board/impact/ImpactTypeHashSet.h"
#include "match3/levels/ILevelComponentSynchronizable.h"

namespace Morvane::Core {
class Instantiator;
}

namespace Morvane::Match3 {

class CellComponent;
class CellLayerPresenter;
class CellLayerProvider;
class GridSystem;

/// Base of what lies below or above the chip of one cell. Hits on the cell take its health; without any it goes.
class CellLayer : public Core::BaseBehaviour,
                  public ILevelComponentSynchronizable,
                  public Core::IInjectable,
                  public Core::IDisposable,
                  public ICellImpactReceiver {
public:
    static void Describe(Engine::TypeBuilder<CellLayer>& type);

    /// Makes it part of the cell. Gives whether there was room: a cell has one layer of each kind.
    bool PlaceIn(CellComponent& cell);
    /// None before it has a place.
    const Engine::Ref<CellComponent>& GetCell() const { return _cell; }
    Engine::Ref<CellLayerPresenter> GetPresenter() const;

    Engine::Event<int /*previous*/, int /*now*/> HealthChanged;
    /// The health is gone. The layer goes when everybody has let go.
    Engine::Event<Core::Hold&> Destroying;
    Engine::Event<> Destroyed;

    // Taking impacts, after the chips. The value stays as it is for those who come next.
    int GetPriority() const override { return 1; }
    int GetHealth() const override { return _health; }

    // The level's layout
    void Sync(Core::State& state) override;
    /// The cells are in the grid by now.
    void OnBuildingLevelSynchronized() override;
    void OnLevelBuilt() override { }

protected:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void Dispose() override;
    virtual Engine::Ref<CellLayerProvider> FindProvider(Core::DependencyContainer& container) const = 0;

    virtual void OnPlaced() { }
    virtual void Leave();

    /// Whether it is a kind of impact that counts while these chips stand in the cell.
    bool IsHitBy(const ImpactType& type) const;
    void SetHealth(int health);
    void TakeHit(int impactValue);
    Core::Instantiator& GetInstantiator() const { return *_instantiator; }

    int _health = 1;

private:
    void OnDestructionReleased();

    ImpactTypeHashSet _impactTypes;
    ChipTagSet _allowedChipTags; ///< one of them must be in the cell, or no chip at all

    Engine::Ref<GridSystem> _gridSystem;
    Engine::Ref<CellLayerProvider> _provider;
    Engine::Ref<Core::Instantiator> _instantiator;

    Engine::Vector2Int _containingCellGridPosition;
    Engine::Ref<CellComponent> _cell;
    Core::Token _ending; ///< the board waits for the end, and then looks at the cell again
};

}
