#pragma once

#include "match3/board/input/BaseInputComponent.h"

namespace Morvane::Match3 {

class CellComponent;
class CommandExecutionQueue;

/// Queues double taps, so that they reach the chip after the moves before them.
class DoubleTapInput final : public BaseInputComponent {
private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void Listen(ICellPresenter& presenter) override;

    void OnCellDoubleTapped(CellComponent& cell);

    Engine::Ref<CommandExecutionQueue> _commands;
};

}
