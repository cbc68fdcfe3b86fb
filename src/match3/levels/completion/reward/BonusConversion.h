#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInjectable.h"
#include "core/app/invocation/DeferredInvocation.h"
#include "core/util/KeyValueList.h"
#include "engine/Routine.h"
#include "match3/board/chip/ChipTag.h"
#include "match3/board/impact/ImpactTypeRef.h"
#include "match3/levels/completion/reward/BonusReward.h"

#include <vector>

namespace Morvane::Core {
class ICustomRandom;
class Instantiator;
class MovementSequence;
}

namespace Morvane::Match3 {

class CellComponent;
class FieldStabilizationSystem;
class GenerationSystem;
class GridSystem;
class ImpactSystem;

/// The show on the board of a won level: each reward flies from its counter to a chip and makes it a bonus chip, and
/// then all bonus chips go off, one after another.
class BonusConversion final : public Core::BaseBehaviour, public Core::IInjectable {
public:
    static void Describe(Engine::TypeBuilder<BonusConversion>& type);

    /// The rewards get their chips; they must outlive the routine. Afterwards the board gets no new chips.
    Engine::Routine Run(std::vector<BonusReward>& rewards);

    /// Lock the hold to show the conversion. It is cut short when the last lock goes: at once, if there is none.
    Engine::Event<Core::Hold&> BonusConversionSequenceStarted;
    Engine::Event<> BonusConversionSequenceFinished;

private:
    using Cell = Engine::Ref<CellComponent>;
    using Cells = std::vector<Cell>;
    struct Flight {
        Engine::Ref<Core::MovementSequence> Projectile;
        Cell Target;
        Engine::Ref<ChipComponent> Kind; ///< template of the chip to place
        BonusReward* Reward;
    };

    void InjectDependencies(Core::DependencyContainer& container) override;

    Engine::Routine Convert(std::vector<BonusReward>& rewards);
    Engine::Routine PlaceBonusChips(std::vector<BonusReward>& rewards);
    Engine::Routine ActivateBonusChips();
    void StopFlights();

    bool CanReplaceChip(const Cell& cell) const;
    /// One that no bonus chip was meant for yet.
    Cell DrawFreeCell();
    void Launch(BonusReward& reward, CellComponent& cell);
    void OnLanded(Core::MovementSequence& projectile);
    bool IsAnyFlying() const;
    Cell FindActivatableChip() const;

    Engine::AssetRef<ChipTag> _bonusTag;
    float _limitationConversionDelay = 0.15f;
    float _bonusConsumptionDelay = 0.1f;
    Engine::Ref<Core::MovementSequence> _limitationProjectilePrefab;
    Core::KeyValueList<Engine::Ref<ChipComponent>, int> _weightedBonusPrefabs;
    ImpactTypeRef _bonusActivationImpact;

    Engine::Ref<Core::Instantiator> _instantiator;
    Engine::Ref<GridSystem> _gridSystem;
    Engine::Ref<GenerationSystem> _generationSystem;
    Engine::Ref<FieldStabilizationSystem> _fieldStabilizationSystem;
    Engine::Ref<ImpactSystem> _impactSystem;
    Engine::Ref<Core::ICustomRandom> _random;
    ImpactTypeRef _bonusReplaceImpact;

    Engine::RoutineHandle _converting;
    std::vector<Flight> _flights;
    Cells _drawnCells;
};

}
