#pragma once

#include "engine/Event.h"
#include "engine/Ref.h"
#include "engine/Vector.h"

namespace Morvane::Match3 {

class CellComponent;

/// A cell's view as the board knows it: where fingers meet the board. The cell's touch controller raises the events.
class ICellPresenter {
public:
    virtual ~ICellPresenter() = default;

    virtual Engine::Ref<CellComponent> GetCell() const = 0;

    Engine::Event<CellComponent&> CellTapped;
    Engine::Event<CellComponent&> CellDoubleTapped;
    Engine::Event<CellComponent&> CellLongTapped;
    /// With the finger's way on the board in that frame; only its direction counts.
    Engine::Event<ICellPresenter&, Engine::Vector2> CellSwiped;
};

}
