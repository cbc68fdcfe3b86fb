/*
 * Keeps a running count of layers: each one that the provider announces raises the counter and its
 * destruction lowers it, while the highest count seen serves as the measure of progress.
 */
#include "match3/mechanics/layers/LayerCleanupRequirementInstance.h"

#include "match3/mechanics/layers/CellLayer.h"
#include "match3/mechanics/layers/CellLayerProvider.h"

#include <algorithm>

namespace Morvane::Match3 {

void LayerCleanupRequirementInstance::Count(CellLayerProvider& layers)
{
    layers.Added.Add(this, &LayerCleanupRequirementInstance::OnAdded);
}

void LayerCleanupRequirementInstance::OnAdded(CellLayer& layer)
{
    layer.Destroyed.Add(this, &LayerCleanupRequirementInstance::OnDestroyed);
    SetCounter(GetCounter() + 1);
    _highestCount = std::max(_highestCount, GetCounter());
}

float LayerCleanupRequirementInstance::GetNormalizedProgress() const
{
    // Zero as long as no layer has been added, which also avoids the division. A peak of 8 with 2
    // expected to remain gives 1 - 2/8 = 0.75.
    return _highestCount == 0 ? 0 : 1 - float(GetExpectedCounter()) / float(_highestCount);
}

}
