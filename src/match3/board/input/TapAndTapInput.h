#pragma once

#include "core/app/controls/GameControlsMode.h"
#include "engine/Vector.h"
#include "match3/board/input/BaseTapInput.h"
#include "match3/board/input/PlayerMoves.h"

#include <vector>

namespace Morvane::Core {
class GameControlsSystem;
}

namespace Morvane::Match3 {

/// Moves a chip by two taps: on the chip, then on the neighbour.
class TapAndTapInput final : public BaseTapInput {
public:
    static void Describe(Engine::TypeBuilder<TapAndTapInput>& type);

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void Listen(ICellPresenter& presenter) override;
    void OnSwitched(bool isOn) override;

    void OnCellTapped(CellComponent& cell);
    void OnModeActivityChanged(const Core::GameControlsModeRef& mode, bool isEnabled);

    /// Taps are ignored while one of them is locked.
    std::vector<Core::GameControlRef> _boosterTappingControls;
    /// Switching one of them on keeps the selection; every other change of modes ends it.
    std::vector<Core::GameControlsModeRef> _setCellSelectedModes;

    PlayerMoves _moves;
    Engine::Ref<Core::GameControlsSystem> _gameControlsSystem;
};

}
