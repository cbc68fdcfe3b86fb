/*
 * Declares a tutorial step that waits for a swap of two given cells. The base class does the work
 * on cells, input and presenters, while two final subclasses split the moves between them by
 * whether they are a combination.
 */
#pragma once

#include "match3/tutorial/steps/TaughtMoveAction.h"

namespace Morvane::Match3 {

class ChipMovePlayerAction;

/// Teaches to move one chip to its neighbour, or back.
class WaitForMoveActionBase : public TaughtMoveAction<WaitForMoveAsset> {
protected:
    // Asked last, once the cells have matched, so an override has to judge nothing but the kind of
    // move.
    virtual bool IsTaughtKind(const ChipMovePlayerAction& action) const = 0;

private:
    PlayerActionKind GetKind() const override { return PlayerActionKind::Move; }
    bool IsTaught(const PlayerAction& action) const override;
    Targets GetInputTargets() const override;
    void InitializePresenters() override;
    // True in both directions, as a swap may be dragged from either end.
    bool IsMovePossible(const CellComponent& from, const CellComponent& to) const override;

    Engine::Ref<CellComponent> GetCell(size_t index) const;
};

class WaitForMoveActionMatches final : public WaitForMoveActionBase {
private:
    bool IsTaughtKind(const ChipMovePlayerAction& action) const override;
};

/// Two special chips that do something together.
class WaitForMoveActionCombination final : public WaitForMoveActionBase {
private:
    bool IsTaughtKind(const ChipMovePlayerAction& action) const override;
};

}
