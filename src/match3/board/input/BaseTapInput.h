#pragma once

#include "match3/board/input/BaseInputComponent.h"

namespace Morvane::Match3 {

class CellComponent;
class ChipComponent;
class ChipSelectionPresenter;

/// Base of inputs that select a chip first. The selection ends when its chip is hit.
class BaseTapInput : public BaseInputComponent {
public:
    static void Describe(Engine::TypeBuilder<BaseTapInput>& type);

    Engine::Ref<CellComponent> GetSelectedCell() const { return _selectedCell; }
    /// To be raised by whoever refuses what a tap would lead to.
    Engine::Event<> TapInputResultRejected;

protected:
    /// Only a chip that the player may move, and only when nothing is selected.
    void Select(CellComponent& cell);
    void Deselect();
    void OnSwitched(bool isOn) override;

private:
    Engine::Ref<ChipSelectionPresenter> _selectionPresenter;

    Engine::Ref<CellComponent> _selectedCell;
    Engine::Ref<ChipComponent> _selectedChip;
};

}
