#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInitable.h"
#include "core/app/di/IInjectable.h"
#include "engine/Vector.h"
#include "match3/board/chip/ChipMovementType.h"
#include "match3/board/chip/ChipTagSet.h"
#include "match3/levels/ILevelComponentSynchronizable.h"
#include "match3/rules/IChipGenerator.h"
#include "match3/rules/generation/GenerationStage.h"

#include <string>
#include <vector>

namespace Morvane::Match3 {

class CellComponent;
class ChipComponent;
class ChipTagContainer;
class GenerationSystem;
class GridSystem;
class IRewardSequence;
class MatchSystem;

/// Refills its cell whenever that is empty and calm. The new chip slides in from behind the cell, and no colour comes
/// too often in a row.
class GeneratorComponent : public Core::BaseBehaviour,
                           public IChipGenerator,
                           public ILevelComponentSynchronizable,
                           public Core::IInjectable,
                           public Core::IInitable {
public:
    static void Describe(Engine::TypeBuilder<GeneratorComponent>& type);

    /// Adds the chips that its rules announce to the player.
    void FindSpecialChips(std::vector<Engine::Ref<ChipComponent>>& chips) const;

    std::string GetUniqueName() const override { return "GeneratorComponent"; }
    void Sync(Core::State& state) override;
    void OnBuildingLevelSynchronized() override;
    void OnLevelBuilt() override { }

protected:
    /// Places in the level's list of special rules; they are asked first.
    virtual const std::vector<int>& GetSpecialRules() const { return _specialRules; }

    void InjectDependencies(Core::DependencyContainer& container) override;
    void Init() override;

    Engine::Ref<GenerationSystem> _generationSystem;
    Engine::Ref<IRewardSequence> _rewardSequence;

private:
    void OnEnabled() override;

    Engine::Ref<CellComponent> GetCell() const;
    void OnFieldGenerated();
    void OnRewardsBegin() { _appliesExcludedTags = false; }
    void OnChipMoved(ChipComponent& chip);

    void TryGenerateChip() override;
    Engine::Ref<ChipComponent> GenerateChip();
    bool IsRowFull() const { return _chipsInRow == _sameChipsInRowLimit; }
    void CountRow(ChipComponent& chip);
    void Show(ChipComponent& chip);
    void SetMaskActive(bool isActive) const;

    std::string _generatedChipPresenterStateTrigger = "OnGeneratorProduced";
    Engine::Ref<Engine::SceneObject> _maskTransparent; ///< on while new chips enter the board
    int _sameChipsInRowLimit = 3;

    Engine::Ref<GridSystem> _gridSystem;
    Engine::Ref<MatchSystem> _matchSystem;
    Engine::AssetRef<ChipTagContainer> _chipTagContainer;

    Engine::Vector2Int _containingCellGridPosition;
    std::vector<ChipTagSet::Tag> _excludedTags;
    std::vector<int> _specialRules;
    bool _appliesExcludedTags = true;
    mutable Engine::Ref<CellComponent> _cell;
    std::vector<Engine::Ref<ChipComponent>> _enteringChips; ///< only for the mask
    Engine::Ref<ChipTag> _lastColor;
    int _chipsInRow = 0;
};

}
