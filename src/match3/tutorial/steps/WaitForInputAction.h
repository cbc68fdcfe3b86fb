/*
 * Declares a waiting step that begins to listen for input late, through a tween it owns.
 */
#pragma once

#include "engine/animation/Tween.h"
#include "match3/tutorial/BaseWaitingTutorialAction.h"

namespace Morvane::Match3 {

class GridSystem;

/// Lets the player read, until he touches the screen anywhere.
class WaitForInputAction final : public WaitingTutorialAction<WaitForInputAsset> {
private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void OnEnterInternal() override;
    void OnExitInternal() override;
    void InitializePresenters() override;

    void Listen();

    // Serves the highlight alone; the press needn't land on the board.
    Engine::Ref<GridSystem> _grid;
    // Kept so that exit can cancel a delay still running.
    Engine::Tween _delay;
};

}
