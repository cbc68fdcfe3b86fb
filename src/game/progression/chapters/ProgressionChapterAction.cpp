/*
 * Carries one chapter of the story as a step of the outer machine. Entering unlocks the chapter,
 * listens for its completion event and asks the progression manager to switch to it. Apart from
 * that, LoadChapter makes the chapter's inner machine and sets it to the saved episode, or to the
 * default one if that cannot be found. The inner machine is kept in _chapter until it is unloaded
 * or replaced.
 */
#include "game/progression/chapters/ProgressionChapterAction.h"

#include "core/app/async/GroupAsyncProcess.h"
#include "core/app/di/DependencyContainer.h"
#include "core/app/di/Instantiator.h"
#include "core/state/variables/DataVariablesManager.h"
#include "engine/Log.h"
#include "engine/TypeBuilder.h"
#include "engine/fsm/Fsm.h"
#include "game/progression/chapters/ProgressionEpisodeAction.h"
#include "game/progression/chapters/ProgressionManager.h"

namespace Morvane::Game {

REGISTER_TYPE(ProgressionChapterAction);

void ProgressionChapterAction::Describe(Engine::TypeBuilder<ProgressionChapterAction>& type)
{
    type.Field("asset", &ProgressionChapterAction::_asset);
}

void ProgressionChapterAction::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_progressionManager, _dataVariablesManager, _instantiator);
}

void ProgressionChapterAction::OnEnter()
{
    _progressionManager->GetProgressionChapterState(*_asset->GetChapterId()).IsLocked = false;
    const auto completed = _dataVariablesManager->GetEventShared(_asset->GetCompletionEventAsset());
    _completion = completed->Add([this] { Finish(); });
    // The routine runs on the outer machine and may go on after this step has been left.
    GetMachine().Start(SwitchChapter());
}

/// The story has moved on by itself, perhaps while the player is on his way into a level.
Engine::Routine ProgressionChapterAction::SwitchChapter()
{
    co_await Engine::Until([this] { return !_progressionManager->IsSceneChanging(); });
    // The step may have ended while the scene was changing; a chapter already left must not be
    // made current again.
    if (IsEntered())
        _progressionManager->ChangeChapter(_asset->GetChapterId());
}

Core::AsyncProcess ProgressionChapterAction::LoadChapter()
{
    const auto load = _asset->GetChapterFSMPrefab().LoadAsync();
    // The template is read in the second step, once the first has loaded it.
    return Core::SequentialAsyncProcess::Start(
        { { [load] { return load; } }, { [step = Engine::Ref(this), load]() -> Core::AsyncProcess {
             step->MakeMachine(load->GetAsset());
             return nullptr;
         } } });
}

void ProgressionChapterAction::MakeMachine(const Engine::AssetRef<Engine::Template>& machine)
{
    // Checked before unloading, so a missing template leaves the previous chapter machine in
    // place.
    if (!machine)
        throw Engine::InvalidOperationError("The chapter " + _asset->GetPath() + " has no machine");
    UnloadChapter();
    _chapter = _instantiator->Instantiate(machine->GetRoot(), &GetOwner());
    // The lookup searches _chapter, so it must come after the new object is stored there. If no
    // episode is found, the machine keeps the state it was made with.
    if (const auto episode = FindActualEpisodeAction())
        _chapter->Get<Engine::Fsm>()->SetState(episode->GetState().Name);
}

void ProgressionChapterAction::UnloadChapter()
{
    if (const auto chapter = std::exchange(_chapter, nullptr))
        _instantiator->DisposeGameObject(chapter);
}

Engine::Ref<ProgressionEpisodeAction> ProgressionChapterAction::FindActualEpisodeAction() const
{
    if (!_chapter)
        return nullptr;
    // A reference into the saved chapter state: the assignments below change the progress itself,
    // although this method is const.
    auto& current = _progressionManager->GetProgressionChapterState(*_asset->GetChapterId()).CurrentEpisodeId;
    const auto& first = _asset->GetDefaultEpisode()->GetGuid();
    // An empty id means that no episode is recorded yet, so the default is written down as the
    // current one.
    if (current.empty())
        current = first;
    if (const auto episode = FindEpisode(current))
        return episode;
    Engine::Log::Error("The chapter " + _asset->GetPath() + " has no episode " + current + "; it begins anew", this);
    // If the state names "a" but the machine knows just the default "b", "b" is saved and looked
    // up instead. The result is still null if the machine lacks the default too.
    current = first;
    return FindEpisode(current);
}

Engine::Ref<ProgressionEpisodeAction> ProgressionChapterAction::FindEpisode(const std::string& guid) const
{
    // Episodes are matched by guid and the first match wins. _chapter must be set, which
    // FindActualEpisodeAction checks beforehand.
    for (const auto& episode : _chapter->Get<Engine::Fsm>()->GetSteps<ProgressionEpisodeAction>())
        if (episode->GetAsset()->GetEpisodeId()->GetGuid() == guid)
            return episode;
    return nullptr;
}

}
