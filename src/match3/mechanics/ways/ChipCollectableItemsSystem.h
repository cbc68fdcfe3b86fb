#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IDisposable.h"
#include "core/app/di/IInitable.h"
#include "core/app/di/IInjectable.h"
#include "engine/Vector.h"
#include "match3/board/BoardOrders.h"
#include "match3/board/chip/ChipTagSet.h"
#include "match3/levels/ILevelBuildStage.h"
#include "match3/rules/GenerationSource.h"

#include <vector>

namespace Morvane::Core {
class Instantiator;
}

namespace Morvane::Match3 {

class ChipCollectableItemComponent;
class ChipComponent;
class ChipTagContainer;
class GenerationSystem;
class GridSystem;
class IGoalsSystem;
class LevelBuilder;
class SwapSystem;

/// Puts things to collect on chips: first where the layout wants them, then at random on the new board and on chips
/// that come in later. There are never more than the goals still need.
class ChipCollectableItemsSystem final : public Core::BaseBehaviour,
                                         public ILevelBuildStage,
                                         public Core::IInjectable,
                                         public Core::IInitable,
                                         public Core::IDisposable {
public:
    static void Describe(Engine::TypeBuilder<ChipCollectableItemsSystem>& type);

    const Engine::AssetRef<ChipTag>& GetItemChipTag() const;

    /// Unless there is one registered at the place already.
    void Register(Engine::Vector2Int position, ChipCollectableItemComponent& item);
    void Unregister(const ChipCollectableItemComponent& item);
    /// Of its chip's cell, or else where it was registered.
    Engine::Vector2Int GetPosition(const ChipCollectableItemComponent& item) const;

    LevelBuilderStageOrder GetStageOrder() const override { return LevelBuilderStageOrder::ChipCollectableItemSystem; }
    void Sync(Core::State& state) override;

private:
    struct Entry {
        Engine::Vector2Int Position;
        Engine::Ref<ChipCollectableItemComponent> Item;
    };

    void InjectDependencies(Core::DependencyContainer& container) override;
    void Init() override;
    void Dispose() override;
    void OnEnabled() override;

    void OnLevelLoaded();
    int CountRequiredItems() const;
    void OnFieldGenerated();
    void PlaceItem(ChipCollectableItemComponent& item, Engine::Vector2Int position);
    void OnSwapsFinished() { ++_swaps; }
    void OnChipGenerated(ChipComponent& chip, GenerationSource source);

    void TryGenerateItem(ChipComponent& chip, GenerationSource source);
    bool CanBeGenerated(const ChipComponent& chip, GenerationSource source) const;
    void OnItemAdded();

    Engine::Ref<ChipCollectableItemComponent> _item;
    ChipGenerationHandlerOrder _chipGenerationHandlerOrder;

    // By the level; the shares are in percent
    int _generationDensity = 25;
    int _generationOnStartDensity = 25;
    int _maxChipsToGenerate = 5;
    int _turnsToGenerateForSure = 3;
    std::vector<ChipTagSet::Tag> _chipTags; ///< what items ride on

    Engine::Ref<Core::Instantiator> _instantiator;
    Engine::AssetRef<ChipTagContainer> _chipTagContainer;
    Engine::Ref<GenerationSystem> _generationSystem;
    Engine::Ref<GridSystem> _gridSystem;
    Engine::Ref<IGoalsSystem> _goalsSystem;
    Engine::Ref<LevelBuilder> _levelBuilder;
    Engine::Ref<SwapSystem> _swapSystem;

    std::vector<Entry> _items;
    int _stillNeeded = 0; ///< beyond those on the board
    int _swaps = 0; ///< since the last new item
};

}
