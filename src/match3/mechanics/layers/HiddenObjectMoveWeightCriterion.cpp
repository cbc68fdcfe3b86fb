/*
 * Rates the cell on its own scene object for a move: the full weight if an underlay still covers a
 * hidden object there, otherwise zero.
 */
#include "match3/mechanics/layers/HiddenObjectMoveWeightCriterion.h"

#include "core/app/di/DependencyContainer.h"
#include "engine/SceneObject.h"
#include "engine/TypeBuilder.h"
#include "match3/board/cell/CellComponent.h"
#include "match3/mechanics/layers/CellLayer.h"
#include "match3/mechanics/layers/HiddenObjectProvider.h"
#include "match3/mechanics/layers/UnderlayComponentProvider.h"

namespace Morvane::Match3 {

REGISTER_TYPE(HiddenObjectMoveWeightCriterion);

void HiddenObjectMoveWeightCriterion::Describe(Engine::TypeBuilder<HiddenObjectMoveWeightCriterion>& type)
{
    type.Field("_weight", &HiddenObjectMoveWeightCriterion::_weight);
}

void HiddenObjectMoveWeightCriterion::InjectDependencies(Core::DependencyContainer& container)
{
    _hiddenObjects = container.ResolveOptional<HiddenObjectProvider>();
    _underlays = container.ResolveOptional<UnderlayComponentProvider>();
}

float HiddenObjectMoveWeightCriterion::CalculateWeight()
{
    // The provider is optional, so it may be null. The list also gets empty during play, as
    // disposed objects unregister, and the cell isn't looked up then.
    if (!_hiddenObjects || _hiddenObjects->GetHiddenObjects().empty())
        return 0;
    const auto& cell = *GetObject().Get<CellComponent>();
    // Reads the providers anew on each call, so the weight drops as soon as the underlay is gone.
    return _hiddenObjects->HasObjectBelow(cell) && _underlays->Find(cell) ? _weight : 0;
}

}
