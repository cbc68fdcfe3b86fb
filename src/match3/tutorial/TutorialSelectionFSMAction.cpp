/*
 * Picks the tutorial of the current level in Init and plays it when the state machine enters this
 * step. The choice is kept in _tutorial, which loading, playing and clearing all work on. OnEnter
 * ties the end of the step to the Play routine. A decided level stops just the tutorial, while a
 * failed one stops the routine as well.
 */
#include "match3/tutorial/TutorialSelectionFSMAction.h"

#include "core/app/di/DependencyContainer.h"
#include "engine/SceneObject.h"
#include "engine/TypeBuilder.h"
#include "engine/fsm/Fsm.h"
#include "match3/levels/ICurrentLevelInfoProvider.h"
#include "match3/levels/completion/ILevelCompletionRule.h"
#include "match3/levels/completion/LevelCompleteChecker.h"
#include "match3/levels/completion/failure/LevelFailureSystem.h"
#include "match3/tutorial/TutorialCompleteEventInvoker.h"
#include "match3/tutorial/TutorialSelectionData.h"

#include <algorithm>

namespace Morvane::Match3 {

REGISTER_TYPE(TutorialSelectionFSMAction);

void TutorialSelectionFSMAction::Describe(Engine::TypeBuilder<TutorialSelectionFSMAction>& type)
{
    // These names have no leading underscore, unlike the members they stand for.
    type.Field("configuration", &TutorialSelectionFSMAction::_configuration)
        .Field("startTutorialEventName", &TutorialSelectionFSMAction::_startTutorialEventName);
}

void TutorialSelectionFSMAction::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_currentLevel, _levelCompleteChecker, _completionRule, _failureSystem);
    _tutorial.InjectDependencies(container);
}

void TutorialSelectionFSMAction::Init()
{
    const auto& level = _currentLevel->GetCurrentLevelReference();
    // Nothing is selected without a level or for one already completed, and Play then returns at
    // once.
    if (!level || _levelCompleteChecker->IsLevelCompleted(level))
        return;
    const auto guid = level.GetAssetGuid();
    const auto selected = std::ranges::find_if(_configuration, [&](const auto& data) {
        // Empty entries and those without a level are passed over before the GUIDs are compared.
        return data && data->GetLevelReference() && data->GetLevelReference().GetAssetGuid() == guid;
    });
    if (selected != _configuration.end())
        _tutorial.Select((*selected)->GetTutorialTemplate(), **selected);
}

void TutorialSelectionFSMAction::OnEnter()
{
    // Both handlers are attached before Play starts, so that no decision made during the tutorial
    // is missed.
    _completionRule->LevelCompletionStateChanged.Add(
        WhileEntered(this), &TutorialSelectionFSMAction::OnLevelStateChanged);
    _failureSystem->LevelFailed.Add(WhileEntered(this), &TutorialSelectionFSMAction::OnLevelFailed);
    _playing = FinishAfter(Play());
}

void TutorialSelectionFSMAction::OnLevelStateChanged(LevelCompletionState state)
{
    using enum LevelCompletionState;
    // The routine is left alone, so that Play can go on to its last wait and keep the step open.
    if (state == Succeeded || state == Failed)
        _tutorial.Stop();
}

void TutorialSelectionFSMAction::OnLevelFailed()
{
    // The routine goes first; otherwise the end of the tutorial could resume Play and report the
    // tutorial as completed.
    GetMachine().Stop(_playing);
    _tutorial.Stop();
}

Engine::Routine TutorialSelectionFSMAction::Play()
{
    // Without a tutorial neither the event nor the wait below is reached.
    if (!_tutorial.IsSelected())
        co_return;
    co_await _tutorial.Play(GetOwner(), _startTutorialEventName);
    if (const auto invoker = GetOwner().Get<TutorialCompleteEventInvoker>())
        invoker->InvokeTutorialCompleted();
    // A decided level is not opened for play any more, unless the player gets more moves.
    co_await Engine::Until([this] { return _completionRule->GetState() == LevelCompletionState::NotCompleted; });
}

}
