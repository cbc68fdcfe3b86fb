#pragma once

#include "core/app/BaseBehaviour.h"
#include "match3/levels/ILevelComponentSynchronizable.h"

#include <limits>
#include <optional>
#include <vector>

namespace Morvane::Match3 {

/// The root of one object of the level, a cell or a chip for instance. It passes the layout on to the parts below it.
class SynchronizableRoot final : public Core::BaseBehaviour, public ILevelComponentSynchronizable {
public:
    /// Unique within a run; roots are written in this order. Taken at the first question if the layout has none.
    int GetOrderId();

    std::string GetUniqueName() const override { return "SynchronizableRoot"; }
    void Sync(Core::State& state) override;
    void OnBuildingLevelSynchronized() override;
    void OnLevelBuilt() override;

private:
    using Part = Engine::Ref<ILevelComponentSynchronizable>;

    static constexpr int UnsetOrderId = std::numeric_limits<int>::min();

    /// Level by level, sorted by their order; other roots keep their own.
    const std::vector<Part>& GetParts();

    int _orderId = UnsetOrderId;
    std::optional<std::vector<Part>> _parts;
};

}
