#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IDisposable.h"
#include "core/app/di/IInitable.h"
#include "core/app/di/IInjectable.h"
#include "core/app/general/EventDictionary.h"
#include "engine/RectInt.h"
#include "match3/board/Direction.h"
#include "match3/board/cell/CellImpacts.h"
#include "match3/board/cell/CellProcesses.h"
#include "match3/board/cell/ChipReplacement.h"
#include "match3/board/cell/MovementHandlerType.h"
#include "match3/board/chip/ChipContainerComponent.h"
#include "match3/board/stabilization/IFieldDestabilizer.h"
#include "match3/levels/ILevelComponentSynchronizable.h"
#include "match3/rules/GenerationSource.h"

#include <array>
#include <memory>
#include <string>
#include <vector>

namespace Morvane::Core {
class ICustomRandom;
}

namespace Morvane::Match3 {

class CellTouchController;
class FieldStabilizationSystem;
class GridSystem;
class GridZoneSystem;
class ICellPresenter;
class ImpactSystem;
class IWeightCriterion;
class LevelStartNotifier;

/// One cell of the board: its place and gravity, its neighbours, the stack of chips in it, and what may be generated
/// here. It holds the board unstable while a process runs on it.
class CellComponent final : public Core::BaseBehaviour,
                            public ILevelComponentSynchronizable,
                            public IFieldDestabilizer,
                            public Core::IInjectable,
                            public Core::IInitable,
                            public Core::IDisposable {
public:
    static constexpr Direction DefaultGravity = Direction::Down;

    static void Describe(Engine::TypeBuilder<CellComponent>& type);

    // Place
    Engine::Vector2Int GetGridPosition() const { return _gridPosition; }
    Direction GetGravity() const { return _gravity; }
    /// None at the board's edge and beside a hole. Asking for `None` is an error in the log.
    Engine::Ref<CellComponent> GetCellNearby(Direction direction) const
    {
        if (direction == Direction::None || size_t(direction) >= _neighbours.size())
            ReportDirection(direction);
        return _neighbours[size_t(direction)];
    }
    /// The existing neighbours, clockwise from the right one.
    const std::vector<Engine::Ref<CellComponent>>& GetCellsNearby() const { return _cellsNearby; }
    /// The orthogonal neighbours in the current zone, clockwise from the upper one.
    std::vector<Engine::Ref<CellComponent>> GetCellsAround() const;
    bool IsInRect(Engine::RectInt rect) const { return rect.Contains(_gridPosition); }
    bool IsInCurrentActiveRect() const;

    // Chips
    ChipContainerComponent& GetContainer() const { return *_container; }
    /// The outermost chip; others may be nested in it.
    Engine::Ref<ChipComponent> GetChip() const
    {
        const auto* container = _container.GetRaw(); // it dies with the cell
        return container ? container->GetChip() : Engine::Ref<ChipComponent>();
    }
    void SetChip(Engine::Ref<ChipComponent> chip);
    bool IsEmpty() const { return !GetChip(); }
    /// The innermost chip.
    Engine::Ref<ChipComponent> GetTopChip() const;
    bool Contains(const ChipComponent& chip) const;
    bool CanInsertChip() const;
    /// Into the first free container of the stack. Gives whether there is one that takes it.
    bool InsertChip(ChipComponent& chip, GenerationSource source);
    void ChangeChip(ChipComponent& chip, ChipMovementType type);
    void SwapChips(CellComponent& other, ChipMovementType type);
    void SwapChipsSilently(CellComponent& other);

    ChipReplacement Replacement { *this };
    CellImpacts Impacts { *this };
    CellProcesses Processes { *this };

    /// A chip arrived, left or was swapped in.
    Engine::Event<CellComponent&, Engine::Ref<ChipComponent> /*previous*/> ChipChanged;
    Engine::Event<CellComponent&, Engine::Ref<ChipComponent> /*now*/> ChipChangedSilently;
    Engine::Event<CellComponent&, Engine::Ref<ChipComponent> /*previous*/, Engine::Ref<ChipComponent> /*now*/>
        ChipReplacementFinished;

    // Movement, reported by the chips
    using MovementEvents = Core::EventDictionary<MovementHandlerType, CellComponent&, ChipMovementType>;
    /// One way of a chip into this cell has ended.
    MovementEvents MovementStopped;
    /// A chip has ended all its movement here.
    MovementEvents MovementFinished;
    /// After those of `MovementFinished`.
    Engine::Event<CellComponent&> ChipMovingFinished;
    void OnChipMovingStopped(ChipMovementType type) { MovementStopped.InvokeAll(*this, type); }
    void OnChipMovingFinished(ChipMovementType type);

    // Stability: no process runs
    bool IsStable() const override { return Processes.GetCount() == 0; }
    std::string GetDebugStateDescription() const override { return Impacts.Describe() + Processes.Describe(); }
    /// Right after `Stabilized`.
    Engine::Event<CellComponent&> StabilizedConcrete;

    // Generation and shuffle
    bool IsChipGenerationEnabled() const { return _isChipGenerationEnabled; }
    bool IsMoveGenerationEnabled() const { return _isMoveGenerationEnabled; }
    bool AllowsBoosterChipGeneration() const { return _allowBoosterChipGeneration; }
    void SetAllowBoosterChipGeneration(bool isAllowed) { _allowBoosterChipGeneration = isAllowed; }
    /// The layout put a chip here, and it has not changed since.
    bool HasPredefinedChip() const { return _hasPredefinedChip; }
    /// The cell's own random source; it follows from the level's seed.
    Core::ICustomRandom& GetRandom() const { return *_random; }

    // Parts set by the cell's template
    Engine::Ref<ICellPresenter> GetPresenter() const { return _presenter; }
    Engine::Ref<CellTouchController> GetTouchController() const { return _touchController; }
    const std::vector<Engine::Ref<IWeightCriterion>>& GetMoveWeightCriteria() const { return _cellMoveWeightCriteria; }
    /// Runs while an impact that has begun is on its way.
    const Engine::AssetRef<CellProcessType>& GetImpactProcessType() const { return _impactBeginCellProcessType; }
    ImpactSystem& GetImpactSystem() const { return *_impactSystem; }

    // The level's layout
    std::string GetUniqueName() const override { return "CellComponent"; }
    void Sync(Core::State& state) override;
    void OnBuildingLevelSynchronized() override;
    void OnLevelBuilt() override;

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void Init() override;
    void Dispose() override;

    /// Throws for one that does not exist.
    void ReportDirection(Direction direction) const;
    void OnContainerChipChanged(Engine::Ref<ChipComponent> previous);
    void OnContainerChipChangedSilently(Engine::Ref<ChipComponent> now);
    void OnLevelStarted();

    // Asked so often that they share a place in the processor's cache
    Engine::Ref<ChipContainerComponent> _container;
    Engine::Vector2Int _gridPosition;
    Direction _gravity = DefaultGravity;

    Engine::Ref<CellTouchController> _touchController;
    Engine::Ref<ICellPresenter> _presenter;
    std::vector<Engine::Ref<IWeightCriterion>> _cellMoveWeightCriteria;
    Engine::AssetRef<CellProcessType> _impactBeginCellProcessType;

    Engine::Ref<GridSystem> _gridSystem;
    Engine::Ref<GridZoneSystem> _gridZoneSystem;
    Engine::Ref<ImpactSystem> _impactSystem;
    Engine::Ref<LevelStartNotifier> _levelStartNotifier;
    Engine::Ref<FieldStabilizationSystem> _fieldStabilizationSystem;
    Engine::Ref<Core::ICustomRandom> _levelRandom;

    bool _isChipGenerationEnabled = true;
    bool _isMoveGenerationEnabled = true;
    bool _allowBoosterChipGeneration = true;
    bool _hasPredefinedChip = false;
    std::array<Engine::Ref<CellComponent>, 9> _neighbours; ///< by the direction's number
    std::vector<Engine::Ref<CellComponent>> _cellsNearby;
    std::shared_ptr<Core::ICustomRandom> _random;
};

}
