/*
 * Shows a hint until the player presses anywhere. Entry instantiates the template under the spawn
 * location, starts its presenter and listens for a press. The press tells the presenter to hide,
 * the step finishes once the hold on that is released, and exit disposes of the hint.
 */
#include "match3/tutorial/steps/PassingRemarkAction.h"

#include "core/app/di/DependencyContainer.h"
#include "core/app/di/Instantiator.h"
#include "core/app/invocation/DeferredInvocation.h"
#include "engine/TypeBuilder.h"
#include "engine/World.h"
#include "engine/input/Pointers.h"
#include "match3/board/Match3Ids.h"
#include "match3/tutorial/ITutorialPresenter.h"

#include <utility>

namespace Morvane::Match3 {

REGISTER_TYPE(PassingRemarkAction);

void PassingRemarkAction::Describe(Engine::TypeBuilder<PassingRemarkAction>& type)
{
    type.Field("_hintTemplate", &PassingRemarkAction::_hintTemplate);
}

void PassingRemarkAction::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_instantiator);
    _spawnLocation = container.Resolve<Engine::RectTransform>(Match3Ids::TutorialUISpawnLocation);
}

void PassingRemarkAction::OnEnter()
{
    _hint = _instantiator->Instantiate(*_hintTemplate, &_spawnLocation->GetObject(), Engine::Placement::KeepLocal);
    // Nothing waits for the hint to have appeared, so the callback is empty; a press may end the
    // remark while it is still coming.
    auto shown = Core::Defer([] { });
    _hint->Get<ITutorialPresenter>()->OnStarting(shown);
    Engine::World::Current().GetSystem<Engine::Pointers>().Pressed.Add(
        WhileEntered(this), &PassingRemarkAction::OnPressed);
}

void PassingRemarkAction::OnPressed()
{
    // Otherwise a second press during the hiding would call OnFinishing again and lead to a second
    // Finish.
    EndListening();
    // A presenter that keeps the hold while its animation runs puts off Finish until it lets go.
    auto hidden = Core::Defer(this, &PassingRemarkAction::Finish);
    _hint->Get<ITutorialPresenter>()->OnFinishing(hidden);
}

void PassingRemarkAction::OnExit() { _instantiator->DisposeGameObject(std::exchange(_hint, nullptr)); }

}
