#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/controls/GameControlsMode.h"
#include "core/app/di/IInjectable.h"
#include "core/app/general/Token.h"
#include "core/app/invocation/DeferredInvocation.h"
#include "match3/board/chip/ChipTagSet.h"
#include "match3/board/impact/ImpactTypeRef.h"
#include "match3/board/stabilization/IFieldDestabilizer.h"

#include <vector>

namespace Morvane::Core {
class GameControlsSystem;
}

namespace Morvane::Match3 {

class CellComponent;
class ChipComponent;
class ChipSpawnSystem;
class FieldStabilizationSystem;
class GenerationSystem;
class IRewardSequence;

/// On a chip that counts its hits. When it has enough of them it throws new chips onto the board, in place of those
/// that are there.
class ChipSpawner final : public Core::BaseBehaviour, public IFieldDestabilizer, public Core::IInjectable {
public:
    struct SpawningChip {
        Engine::Ref<ChipComponent> Chip; ///< beside the board, at its cell's place
        Engine::Ref<CellComponent> TargetCell;
        Core::Hold Arrival; ///< lock it until the chip is to be in its cell
    };

    static void Describe(Engine::TypeBuilder<ChipSpawner>& type);

    /// The template of what it throws.
    const ChipComponent& GetSpawnedChip() const { return *_spawnedChip; }
    int GetSpawnedChipsCount() const { return _spawnedChipsCount; }
    int GetImpactCounter() const { return _impactCounter; }
    /// Its own kind of chip stays.
    bool CanReplace(const ChipComponent& chip) const;

    /// Begins to count anew as soon as they are in the air.
    void SpawnChips(const std::vector<Engine::Ref<CellComponent>>& targetCells, const ImpactTypeRef& replaceImpactType);

    Engine::Event<int> ImpactCounterChanged;
    /// It throws as long as somebody holds this.
    Engine::Event<const std::vector<SpawningChip>&, const Core::Hold&> ChipSpawning;

    bool IsStable() const override { return !_isThrowing; }

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void OnEnabled() override;
    void OnDisabled() override;

    void OnChipImpacting(ChipComponent& chip, const ImpactTypeRef& type, int impactValue, int receivedImpactValue);
    void OnRewardSequencePerforming() { _isActive = false; }
    void OnThrown();
    void SetImpactCounter(int value);

    Engine::Ref<ChipComponent> _spawnedChip;
    int _spawnedChipsCount = 4;
    int _impactToSpawn = 1;
    Core::GameControlsModeRef _gameControlsMode; ///< while chips are being thrown
    ChipTagSet _ignoredBaseChipTags; ///< one of them is the kind that it throws

    Engine::Ref<GenerationSystem> _generationSystem;
    Engine::Ref<ChipSpawnSystem> _chipSpawnSystem;
    Engine::Ref<Core::GameControlsSystem> _gameControlsSystem;
    Engine::Ref<FieldStabilizationSystem> _fieldStabilizationSystem;
    Engine::Ref<IRewardSequence> _rewardSequence;
    Engine::Ref<ChipComponent> _chip;

    int _impactCounter = 0;
    bool _isThrowing = false;
    bool _isActive = true; ///< until the level's rewards
    Core::Token _mode;
};

}
