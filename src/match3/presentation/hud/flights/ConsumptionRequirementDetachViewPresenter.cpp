#include "match3/presentation/hud/flights/ConsumptionRequirementDetachViewPresenter.h"

#include "engine/SceneObject.h"
#include "engine/TypeBuilder.h"
#include "engine/animation/Animator.h"
#include "engine/graphics/Renderer.h"
#include "match3/board/chip/ChipComponent.h"
#include "match3/board/chip/IChipPresenter.h"

namespace Morvane::Match3 {

REGISTER_TYPE(ConsumptionRequirementDetachViewPresenter);

void ConsumptionRequirementDetachViewPresenter::Describe(
    Engine::TypeBuilder<ConsumptionRequirementDetachViewPresenter>& type)
{
    type.Base<GoalFlightPresenter>().Field("_takenOff", &ConsumptionRequirementDetachViewPresenter::_takenOff);
}

Engine::Ref<IChipPresenter> ConsumptionRequirementDetachViewPresenter::Prepare(ChipComponent& chip)
{
    _view = TakeView(chip);
    return _view;
}

void ConsumptionRequirementDetachViewPresenter::OnTakenOff()
{
    if (_view) {
        if (const auto animator = _view->GetViewObject().GetInChildren<Engine::Animator>())
            animator->SetEnabled(false);
        // Chips that make a special one come from there, and glow.
        for (const auto& renderer : _view->GetViewObject().GetAllInChildren<Engine::Renderer>())
            renderer->Values.Set("_FlashAmount", 0.f);
    }
    _takenOff.Raise();
}

}
