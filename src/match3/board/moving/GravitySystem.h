#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IDisposable.h"
#include "core/app/di/IInjectable.h"
#include "match3/board/chip/ChipMovement.h"
#include "match3/board/moving/FallPaths.h"
#include "match3/board/stabilization/IFieldDestabilizer.h"

#include <cstdint>
#include <vector>

namespace Morvane::Core {
class ICustomRandom;
}

namespace Morvane::Match3 {

class FieldStabilizationSystem;

/// Fills the holes of the board: lets chips fall cell by cell, along each cell's gravity. It decides in the late update
/// and at once; the views travel afterwards, and a chip counts as moving until it has arrived and falls no further.
class GravitySystem final : public Core::BaseBehaviour,
                            public IFieldDestabilizer,
                            public Core::IInjectable,
                            public Core::IDisposable {
public:
    static void Describe(Engine::TypeBuilder<GravitySystem>& type);

    const FallPaths& GetPaths() const { return _paths; }
    void RegisterTeleport(ITeleport& teleport) { _paths.AddTeleport(teleport); }

    /// The chip that fell out of this chip's cell just ahead of it.
    Engine::Ref<ChipComponent> FindPreviousFallingChip(const ChipComponent& chip) const;
    bool HasFallingChips() const { return !_fallingChips.empty(); }

    bool IsStable() const override { return _cellsToProcess.empty(); }

private:
    struct FallingChip {
        Engine::Ref<ChipComponent> Chip;
        CellComponent* CellFrom = nullptr;
        Core::Hold MovingEnd; ///< keeps the chip moving between two cells
    };
    enum class Answer : uint8_t { Unknown, No, Yes };
    /// What the running pass knows of a cell.
    struct CellState {
        bool IsProcessed = false;
        bool HasJustFallen = false; ///< the chip in it; none falls twice in one pass
        Answer HasUpstream = Answer::Unknown;
        Answer HasUpstreamWithSides = Answer::Unknown;
    };

    void InjectDependencies(Core::DependencyContainer& container) override;
    void Dispose() override;
    void OnEnabled() override;
    void OnDisabled() override;
    void OnLateUpdate() override;

    void FindPaths() { _paths.Build(*_grid, _walls, _enableSideFalling); }
    void OnChipChanged(CellComponent& cell, Engine::Ref<ChipComponent> previous);
    void OnChipGenerated(CellComponent& cell);
    void OnChipStopped(CellComponent& cell);
    void OnChipMovingFinished(CellComponent& cell);
    void OnCellStabilized(CellComponent& cell);
    /// While there are none, no chip can fall on.
    bool HasHoles() const { return !_cellsToProcess.empty() || !_holes.empty(); }
    void CheckCell(CellComponent& cell);
    void LookBelow(CellComponent& cell);

    // The pass over the cells that wait; the last one is next
    enum class Turn { Now, Later };
    void RunPass();
    void FillLastHoles();
    void ResetStates();
    CellState& GetState(const CellComponent& cell) { return _states[_grid->GetIndex(cell.GetGridPosition())]; }
    bool AddToProcessing(CellComponent& cell);
    bool AddIfFree(CellComponent* cell);
    bool AddDiagonalsBelow(const CellComponent& cell);
    void ProcessCell(CellComponent& cell);
    CellComponent* FindEarlierTurn(const CellComponent& cell);
    Turn CollectCandidates(CellComponent& cell);

    // Chips on their way
    void FallChip(ChipComponent& chip, CellComponent& cell);
    bool MayFall(const CellComponent& source, const CellComponent& cell);
    void ForgetWays();
    FallPaths::Cells& GetWay(const CellComponent& cell) { return _ways[_grid->GetIndex(cell.GetGridPosition())]; }
    /// None when it does not fall.
    FallingChip* FindFallingChip(const ChipComponent& chip);
    /// Without a view to hold it. It may fall on in the next pass.
    bool HasStoppedInPass(const ChipComponent& chip) const;
    void ReleaseArrivedChips();

    // What may still come, and what is still on its way
    bool HasUpstream(CellComponent& cell, FallPaths::Sides sides);
    bool FindUpstream(CellComponent& cell, FallPaths::Sides sides) const;
    bool FindUpstreamWithSides(CellComponent& cell) const;
    bool HasActivityDownstream(CellComponent& cell);
    bool IsSteady(CellComponent& cell);

    bool _enableSideFalling = true;

    Engine::Ref<GridSystem> _grid;
    Engine::Ref<IWalls> _walls;
    Engine::Ref<FieldStabilizationSystem> _fieldStabilizationSystem;
    Engine::Ref<Core::ICustomRandom> _random;

    FallPaths _paths;
    FallPaths::Cells _cellsToProcess; ///< of several entries for one cell only the last counts
    std::vector<CellState> _states; ///< by the cell's index
    bool _isPassRunning = false;
    FallPaths::Cells _holes; ///< that no chip could fall into yet
    FallPaths::Cells _stoppedInPass; ///< where views arrived at once; looked at in the next pass
    FallPaths::Cells _freedInPass; ///< where a process has ended; looked at in the next pass
    FallPaths::Visited _quietCells; ///< with no hole beside their way up, until something changes
    std::vector<FallingChip> _fallingChips;
    FallPaths::Cells _downstreamBlockingCells; ///< watched: a chip there kept another from falling aside
    FallPaths::Cells _candidates;
    /// On which the chip in each cell has fallen there since the board rested or a new chip came in.
    std::vector<FallPaths::Cells> _ways;
};

}
