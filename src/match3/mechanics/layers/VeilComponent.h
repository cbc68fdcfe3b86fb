#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IDisposable.h"
#include "core/app/di/IInjectable.h"
#include "core/app/general/Token.h"
#include "core/app/invocation/DeferredInvocation.h"
#include "engine/Vector.h"
#include "match3/board/chip/ChipTagContainer.h"
#include "match3/levels/ILevelComponentSynchronizable.h"
#include "match3/mechanics/layers/CellBlock.h"

#include <list>
#include <vector>

namespace Morvane::Core {
class Instantiator;
}

namespace Morvane::Match3 {

class CellComponent;
class CellProcessType;
class GridSystem;
class VeilSystem;

/// Covers cells and blocks their chips until it has got so many chips of one kind, which fly to it when they are
/// consumed.
class VeilComponent final : public Core::BaseBehaviour,
                            public ILevelComponentSynchronizable,
                            public Core::IInjectable,
                            public Core::IDisposable {
public:
    static void Describe(Engine::TypeBuilder<VeilComponent>& type);

    const ChipTagSet::Tag& GetChipToConsume() const { return _chipToConsume; }
    /// Lower ones get their chips first.
    int GetConsumePriority() const { return _consumePriority; }
    const std::vector<Engine::Ref<CellComponent>>& GetCells() const { return _cells; }
    /// Those that have not arrived yet.
    int GetChipsToUnlock() const { return _chipsToUnlock; }

    Engine::Event<> RequiredChipsCountChanged;
    /// The last chip has arrived. The veil goes when everybody has let go.
    Engine::Event<Core::Hold&> Consuming;

    // Called by the system
    bool IsForChip(const ChipComponent& chip) const;
    /// Not when enough are on their way.
    bool TryTake(ChipComponent& chip);

    // The level's layout
    std::string GetUniqueName() const override { return "Veil"; }
    LevelPartOrder GetOrder() const override { return LevelPartOrder::AfterOthers; }
    void Sync(Core::State& state) override;
    void OnBuildingLevelSynchronized() override { }
    void OnLevelBuilt() override;

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void Dispose() override;

    bool FindCells();
    void FreeChips();
    void OnLanded();
    void OnConsumed();

    Engine::AssetRef<BlockReason> _canFallBlocker;
    Engine::AssetRef<CellProcessType> _lockType; ///< runs on the cells while the veil opens
    Engine::Ref<Engine::SceneObject> _projectilePrefab; ///< carries the view of a chip
    std::string _chipStateTrigger = "OnConsumeFlight"; ///< the chip's view shows that it is taken

    Engine::Ref<GridSystem> _gridSystem;
    Engine::Ref<VeilSystem> _system;
    Engine::Ref<Core::Instantiator> _instantiator;
    Engine::AssetRef<ChipTagContainer> _chipTagContainer;

    ChipTagSet::Tag _chipToConsume;
    int _consumePriority = 0;
    int _amountToConsume = 1;
    std::vector<Engine::Vector2Int> _cellsPositions;

    std::vector<Engine::Ref<CellComponent>> _cells;
    std::list<CellBlock> _blocks;
    std::vector<Core::Token> _cellsLocks;
    int _chipsToTake = 0;
    int _chipsToUnlock = 0;
};

}
