#pragma once

#include "core/app/di/IInjectable.h"
#include "engine/Component.h"

#include <vector>

namespace Morvane::Match3 {

class GridSystem;
class ICellPresenter;

/// Base of what turns gestures on cells into moves. To be enabled after the level has been built.
class BaseInputComponent : public Engine::Component, public Core::IInjectable {
protected:
    void InjectDependencies(Core::DependencyContainer& container) override;
    GridSystem& GetGrid() const { return *_grid; }

    /// Called for every cell when the input is switched on, and off.
    virtual void Listen(ICellPresenter& presenter) = 0;
    virtual void StopListening(ICellPresenter& presenter) = 0;
    /// After that.
    virtual void OnSwitched(bool /*isOn*/) { }

private:
    void OnEnabled() final;
    void OnDisabled() final;

    Engine::Ref<GridSystem> _grid;
    std::vector<Engine::Ref<ICellPresenter>> _cellPresenters;
};

}
