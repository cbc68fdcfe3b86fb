#pragma once

#include "match3/tutorial/steps/TaughtMoveAction.h"

namespace Morvane::Match3 {

/// Teaches to set off a special chip; nothing can be swapped meanwhile.
class WaitForActivationAction final : public TaughtMoveAction<WaitForActivationAsset> {
private:
    PlayerActionKind GetKind() const override { return PlayerActionKind::Activation; }
    bool IsTaught(const PlayerAction& action) const override;
    Targets GetInputTargets() const override;
    void InitializePresenters() override;
    bool IsMovePossible(const CellComponent&, const CellComponent&) const override { return false; }
};

}
