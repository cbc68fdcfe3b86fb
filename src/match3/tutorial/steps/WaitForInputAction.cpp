/*
 * Completes the step at a press anywhere, once a delay from the asset has passed. Entry starts the
 * delay, Listen subscribes when it runs out, and exit cancels it.
 */
#include "match3/tutorial/steps/WaitForInputAction.h"

#include "engine/input/Pointers.h"
#include "match3/board/GridSystem.h"
#include "match3/tutorial/HighlightedCells.h"
#include "match3/tutorial/presenters/TutorialHighlightCellsPresenter.h"

namespace Morvane::Match3 {

REGISTER_TYPE(WaitForInputAction);

void WaitForInputAction::InjectDependencies(Core::DependencyContainer& container)
{
    BaseWaitingTutorialAction::InjectDependencies(container);
    container.Resolve(_grid);
}

void WaitForInputAction::OnEnterInternal()
{
    BaseWaitingTutorialAction::OnEnterInternal();
    // Earlier presses aren't heard: with a delay of 2, one at 1.5 does nothing and one at 2.5
    // completes the step.
    _delay = Engine::Tweens::After(*this, GetAsset().GetDelay(), { this, &WaitForInputAction::Listen });
}

void WaitForInputAction::OnExitInternal()
{
    BaseWaitingTutorialAction::OnExitInternal();
    // Otherwise a step left early could still start listening.
    _delay.Cancel();
}

void WaitForInputAction::InitializePresenters()
{
    BaseWaitingTutorialAction::InitializePresenters();
    // The tag is optional; without one no cells are highlighted.
    if (const auto& tag = GetAsset().GetHighlightChipTag())
        AddPresenter<TutorialHighlightCellsPresenter>(CollectHighlightedCells(*_grid, {}, tag.Get()));
}

void WaitForInputAction::Listen()
{
    Engine::World::Current().GetSystem<Engine::Pointers>().Pressed.Add(
        WhileEntered(this), &WaitForInputAction::OnActionCompleted);
}

}
