#pragma once

#include "core/app/BaseBehaviour.h"
#include "match3/board/Direction.h"

namespace Morvane::Match3 {

class CellComponent;

/// Base of what looks different by the gravity of the cell that it sits in; outside a cell gravity points down.
class BaseGravityViewSelector : public Core::BaseBehaviour {
public:
    static void Describe(Engine::TypeBuilder<BaseGravityViewSelector>& type);

    Engine::Ref<CellComponent> GetCell();
    void OnGravityChanged();

protected:
    virtual void UpdateView(Direction gravity) = 0;

private:
    void OnWake() override { OnGravityChanged(); }
    void OnParentChanged() override;

    Engine::Ref<CellComponent> _cell;
};

}
