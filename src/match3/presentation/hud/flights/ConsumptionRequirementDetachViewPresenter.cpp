/*
 * Sends the chip's own view to the goal, after bringing it to a plain state. Prepare detaches the
 * view and keeps it; OnTakenOff ends its effects and animation, eases its pose back and then tells
 * the listeners.
 */
#include "match3/presentation/hud/flights/ConsumptionRequirementDetachViewPresenter.h"

#include "engine/SceneObject.h"
#include "engine/Transform.h"
#include "engine/TypeBuilder.h"
#include "engine/animation/Animator.h"
#include "engine/animation/Tween.h"
#include "engine/graphics/Renderer.h"
#include "match3/board/chip/ChipComponent.h"
#include "match3/board/chip/IChipPresenter.h"
#include "match3/presentation/ChipPresenter.h"

namespace Morvane::Match3 {

REGISTER_TYPE(ConsumptionRequirementDetachViewPresenter);

namespace {

    constexpr float PoseSeconds = 0.2f;

}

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
    // Done here and not in Prepare, because the take-off animation, if there is one, needs the
    // animator until its state is entered.
    if (_view) {
        if (const auto presenter = _view->GetViewObject().Get<ChipPresenter>())
            presenter->FinishAllImpacts();
        // A running animator could go on writing the pose and work against the tweens below.
        if (const auto animator = _view->GetViewObject().GetInChildren<Engine::Animator>())
            animator->SetEnabled(false);
        // The pose that its last clip has left eases out on the way.
        if (const auto picture = _view->GetViewObject().GetInChildren<Engine::Renderer>()) {
            // Back to the local origin and to scale 1, so that the picture is in line with the
            // moving object again.
            Engine::Tweens::MoveLocally(picture->GetTransform(), {}, PoseSeconds);
            Engine::Tweens::Scale(picture->GetTransform(), { 1, 1, 1 }, PoseSeconds);
        }
        // Chips that make a special one come from there, and glow.
        for (const auto& renderer : _view->GetViewObject().GetAllInChildren<Engine::Renderer>())
            renderer->Values.Set("_FlashAmount", 0.f);
    }
    // Outside the check, so that what accompanies the flight starts even when the chip had no
    // view.
    _takenOff.Raise();
}

}
