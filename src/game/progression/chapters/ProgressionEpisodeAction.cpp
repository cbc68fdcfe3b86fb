/*
 * Plays one episode as a step of the chapter's machine. On entry it records the episode as the
 * current one of the current chapter, unlocks it, listens for its completion and then announces
 * it. The completion event writes the chapter's progress and finishes the step.
 */
#include "game/progression/chapters/ProgressionEpisodeAction.h"

#include "core/app/di/DependencyContainer.h"
#include "core/state/variables/DataVariablesManager.h"
#include "engine/TypeBuilder.h"
#include "game/progression/chapters/ProgressionManager.h"

namespace Morvane::Game {

REGISTER_TYPE(ProgressionEpisodeAction);

void ProgressionEpisodeAction::Describe(Engine::TypeBuilder<ProgressionEpisodeAction>& type)
{
    // The names differ from the members here: they have no leading underscore.
    type.Field("asset", &ProgressionEpisodeAction::_asset)
        .Field("currentProgressValue", &ProgressionEpisodeAction::_currentProgressValue)
        .Field("petProgression", &ProgressionEpisodeAction::_petProgression);
}

void ProgressionEpisodeAction::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_progressionManager, _dataVariablesManager);
}

void ProgressionEpisodeAction::OnEnter()
{
    // A current chapter must have been selected, as GetCurrentChapterData gives none otherwise.
    // Both states are written before the event below, so that its listeners already find the new
    // episode.
    const auto& chapter = *_progressionManager->GetCurrentChapterData()->GetChapterId();
    const auto& episode = *_asset->GetEpisodeId();
    _progressionManager->GetProgressionChapterState(chapter).CurrentEpisodeId = episode.GetGuid();
    _progressionManager->GetProgressionEpisodeState(episode).IsLocked = false;
    // Listens before the change is announced, so that a completion raised in answer to it is still
    // heard. OnExit ends the subscription, which holds this step by a bare pointer.
    const auto completed = _dataVariablesManager->GetEventShared(_asset->GetCompletionEventAsset());
    _completion = completed->Add([this] { OnEpisodeFSMFinished(); });
    _dataVariablesManager->GetEventShared(_asset->GetEpisodeChangedEventAsset())->Raise();
}

void ProgressionEpisodeAction::OnEpisodeFSMFinished()
{
    // Sets the value and doesn't add to it: with 0.25 in the step, the variable becomes 0.25
    // whatever it was before.
    _dataVariablesManager->GetVariableShared<float>(_petProgression)->SetValue(_currentProgressValue);
    Finish();
}

}
