#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInjectable.h"
#include "engine/Event.h"

namespace Morvane::Engine {
class DragGesture;
class TapGesture;
}

namespace Morvane::Match3 {

class CellComponent;
class GridZoneSystem;
class ICellPresenter;

/// Owns the gestures of a cell and reports them to the cell's view and its chip's, as long as the cell is in play.
class CellTouchController final : public Core::BaseBehaviour, public Core::IInjectable {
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
    void InjectDependencies(Core::DependencyContainer& container) override;
    void OnWake() override;
    void OnStart() override;
    void OnDestroyed() override;

    void SetListening(bool isListening);
    void OnChangedZone();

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

    Engine::Ref<GridZoneSystem> _gridZoneSystem;
    bool _isListening = false;
};

}
