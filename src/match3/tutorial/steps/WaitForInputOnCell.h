/*
 * Declares a step bound to a single cell, with the coordinates from its asset and the grid by
 * injection.
 */
#pragma once

#include "match3/tutorial/BaseWaitingTutorialAction.h"

namespace Morvane::Engine {
class TapGesture;
}

namespace Morvane::Match3 {

class GridSystem;

/// Waits until one cell is tapped.
class WaitForInputOnCell final : public WaitingTutorialAction<WaitForInputOnCellAsset> {
private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    Targets GetInputTargets() const override;
    void OnEnterInternal() override;
    void InitializePresenters() override;

    /// None without such a cell.
    Engine::Ref<Engine::TapGesture> GetGesture() const;

    // GetGesture tests it, so asking for the targets before injection gives a null target.
    Engine::Ref<GridSystem> _grid;
};

}
