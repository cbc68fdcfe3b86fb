#pragma once

#include "core/app/BaseBehaviour.h"
#include "engine/Event.h"

#include <vector>

namespace Morvane::Match3 {

class CellComponent;
class CellLayer;

/// Knows all layers of one kind that are on the board.
class CellLayerProvider : public Core::BaseBehaviour {
public:
    void Register(CellLayer& layer);
    void Unregister(CellLayer& layer);

    /// In the order in which they came.
    const std::vector<Engine::Ref<CellLayer>>& GetLayers() const { return _layers; }
    Engine::Ref<CellLayer> Find(const CellComponent& cell) const;

    Engine::Event<CellLayer&> Added;

private:
    std::vector<Engine::Ref<CellLayer>> _layers;
};

}
