#pragma once

#include "core/app/BaseBehaviour.h"
#include "engine/Event.h"

namespace Morvane::Engine {
class DragGesture;
class TapGesture;
}

namespace Morvane::Match3 {

class CellComponent;
class ICellPresenter;

/// Owns the gestures of a cell and, while it is in the current zone, reports them to the cell's view and its chip's.
class CellTouchController final : public Core::BaseBehaviour {
public:
    static void Describe(Engine::TypeBuilder<CellTouchController>& type);

    /// To be named to an input lock; each may be absent.
    Engine::Ref<Engine::TapGesture> GetSingleTapGesture() const { return _tapGesture; }
    Engine::Ref<Engine::TapGesture> GetDoubleTapGesture() const { return _doubleTapGesture; }
    Engine::Ref<Engine::TapGesture> GetLongTapGesture() const { return _longTapGesture; }
    Engine::Ref<Engine::DragGesture> GetSwipeGesture() const { return _transformGesture; }

    /// Some cell was touched; after the cell's own events.
    static Engine::Event<> Match3CellTapped;
    static Engine::Event<> Match3CellDoubleTapped;
    static Engine::Event<> Match3CellLongTapped;
    static Engine::Event<> Match3CellSwiped;

private:
    void OnStart() override;

    void OnTapped();
    void OnDoubleTapped();
    void OnLongTapped();
    void OnDragged();

    Engine::Ref<Engine::TapGesture> _tapGesture;
    Engine::Ref<Engine::TapGesture> _doubleTapGesture;
    Engine::Ref<Engine::TapGesture> _longTapGesture;
    Engine::Ref<Engine::DragGesture> _transformGesture;
    Engine::Ref<CellComponent> _cell;
    Engine::Ref<ICellPresenter> _cellPresenter;
};

}
