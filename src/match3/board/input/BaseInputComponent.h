#pragma once

#include "core/app/di/IInjectable.h"
#include "engine/Component.h"

namespace Morvane::Match3 {

class GridSystem;
class ICellPresenter;

/// Base of what turns gestures on cells into moves. To be enabled after the level has been built.
class BaseInputComponent : public Engine::Component, public Core::IInjectable {
protected:
    void InjectDependencies(Core::DependencyContainer& container) override;
    GridSystem& GetGrid() const { return *_grid; }

    /// For every cell when the input is switched on: it hears them until it is disabled.
    virtual void Listen(ICellPresenter& presenter) = 0;
    virtual void OnSwitched(bool /*isOn*/) { }

private:
    void OnEnabled() final;
    void OnDisabled() final { OnSwitched(false); }

    Engine::Ref<GridSystem> _grid;
};

}
