/*
 * Sends a found object to its goal in the HUD: when the goal raises Releasing, the object's own
 * presenter starts its flight to _targetRect. The counting hold goes along, so the goal can wait
 * for the landing.
 */
#include "match3/mechanics/layers/HiddenObjectGoalPresenter.h"

#include "engine/SceneObject.h"
#include "engine/TypeBuilder.h"
#include "engine/ui/RectTransform.h"
#include "match3/mechanics/layers/HiddenObject.h"
#include "match3/mechanics/layers/HiddenObjectPresenter.h"
#include "match3/mechanics/layers/HiddenObjectRequirementInstance.h"

namespace Morvane::Match3 {

REGISTER_TYPE(HiddenObjectGoalPresenter);

void HiddenObjectGoalPresenter::Describe(Engine::TypeBuilder<HiddenObjectGoalPresenter>& type)
{
    type.Field("_targetRect", &HiddenObjectGoalPresenter::_targetRect);
}

void HiddenObjectGoalPresenter::OnModelAttached()
{
    RequirementInstancePresenter::OnModelAttached();
    // Releasing exists only on this kind of goal, so other models get no listener.
    if (auto* goal = dynamic_cast<HiddenObjectRequirementInstance*>(GetSourceModel().Get()))
        goal->Releasing.Add(WhilePresenting(this), &HiddenObjectGoalPresenter::OnReleasing);
}

void HiddenObjectGoalPresenter::OnReleasing(HiddenObject& hiddenObject, Core::Hold& counting)
{
    hiddenObject.GetObject().Get<HiddenObjectPresenter>()->StartSequence(*_targetRect, counting);
}

}
