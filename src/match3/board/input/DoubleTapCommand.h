#pragma once

#include "engine/Ref.h"
#include "match3/board/input/ICommand.h"

namespace Morvane::Match3 {

class CellComponent;

/// Tells the view of the chip that stands in the cell by then that it was tapped twice.
class DoubleTapCommand final : public ICommand {
public:
    explicit DoubleTapCommand(CellComponent& cell);

    Engine::Routine Execute() override;

private:
    Engine::Ref<CellComponent> _cell;
};

}
