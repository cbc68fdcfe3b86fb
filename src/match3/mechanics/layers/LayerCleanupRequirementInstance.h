#pragma once

#include "match3/levels/requirements/CountedRequirementInstance.h"

namespace Morvane::Match3 {

class CellLayer;
class CellLayerProvider;

/// Base of goals to clear the board of a kind of layer: counts those that are left, down to none.
class LayerCleanupRequirementInstance : public CountedRequirementInstance {
public:
    using CountedRequirementInstance::CountedRequirementInstance;

    int GetRequiredCount() const override { return 0; }
    bool IsCountedDown() const override { return true; }
    bool IsReached() const override { return GetCounter() == 0; }
    bool IsReaching() const override { return !IsReached() && GetExpectedCounter() == 0; }
    /// Of the most that there have been at once.
    float GetNormalizedProgress() const override;

protected:
    void Count(CellLayerProvider& layers);

private:
    void OnAdded(CellLayer& layer);
    void OnDestroyed() { SetCounter(GetCounter() - 1); }

    int _highestCount = 0;
};

}
