#pragma once

#include "core/app/BaseBehaviour.h"

namespace Morvane::Match3 {

class CellComponent;

/// On a chip that collects itself as soon as it lies in a cell.
class StaticCollectable final : public Core::BaseBehaviour {
private:
    void OnWake() override;
    void OnContainerCellChanged(Engine::Ref<CellComponent> now);
};

}
