/*
 * Keeps the player's place in the story as a chapter guid, and finds the step of the chapter
 * machine that belongs to it. Init selects the default chapter, Sync swaps in the saved one, and
 * Load sets the machine going and loads the chapter. Episode steps write into the state lists kept
 * here, and the cached episode is looked up anew at each episode event. ChangeChapter takes the
 * same path to another chapter, by way of a loader scene.
 */
#include "game/progression/chapters/ProgressionManager.h"

#include "core/app/async/CompletedAsyncProcess.h"
#include "core/app/async/GroupAsyncProcess.h"
#include "core/app/async/RoutineAsyncProcess.h"
#include "core/app/di/DependencyContainer.h"
#include "core/app/scenes/LoadingSystem.h"
#include "core/state/KeySynchronizationFactory.h"
#include "core/state/saves/SaveGroup.h"
#include "core/state/variables/DataVariablesManager.h"
#include "engine/Log.h"
#include "engine/TypeBuilder.h"
#include "engine/content/Packs.h"
#include "engine/fsm/Fsm.h"
#include "game/progression/chapters/ProgressionChapterAction.h"
#include "game/progression/chapters/ProgressionEpisodeAction.h"

#include <algorithm>

namespace Morvane::Game {

REGISTER_TYPE(ProgressionManager);

namespace {

    // Searches by guid and adds a fresh state when there is none. The list holds pointers, so a
    // reference handed out stays good when the list grows later.
    template <class State>
    State& GetOrAddState(
        std::vector<std::shared_ptr<State>>& states, const std::string State::* guidOf, const std::string& guid)
    {
        const auto found = std::ranges::find(states, guid, [guidOf](const auto& each) { return (*each).*guidOf; });
        return found != states.end() ? **found : *states.emplace_back(std::make_shared<State>(guid));
    }

    template <class State>
    void SyncStates(Core::State& state, const char* id, std::vector<std::shared_ptr<State>>& states,
        const std::string State::* guidOf)
    {
        // The guid is const in a state, so it must be known when the state is made: one function
        // reads the key, the other builds a state from it.
        Core::KeySynchronizationFactory<State> byGuid([guidOf](const State& each) { return each.*guidOf; },
            [](const std::string& guid) { return std::make_shared<State>(guid); });
        state.Sync(id, states, byGuid);
    }

}

void ProgressionManager::Describe(Engine::TypeBuilder<ProgressionManager>& type)
{
    type.Field("_chaptersFsm", &ProgressionManager::_chaptersFsm)
        .Field("_defaultChapter", &ProgressionManager::_defaultChapter)
        .Field("_metaScene", &ProgressionManager::_metaScene)
        .Field("_chaptersLoaderScene", &ProgressionManager::_chaptersLoaderScene)
        .Field("_episodeChangedAsset", &ProgressionManager::_episodeChangedAsset)
        .Field("_unlockLoadingEventAsset", &ProgressionManager::_unlockLoadingEventAsset);
}

void ProgressionManager::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_saveGroup, _dataVariablesManager, _loadingSystem, _chapters);
    // Without a downloader, ChangeChapter skips its question whether the content is there.
    _downloader = container.ResolveOptional<IProgressionChaptersDownloader>();
}

void ProgressionManager::Init()
{
    _saveGroup->RegisterSynchronizable("ProgressionManager", *this);
    // Gives the manager a chapter even when no save names one.
    SelectChapter(_defaultChapter->GetGuid());
    _episodeChanged = _dataVariablesManager->GetEventShared(_episodeChangedAsset);
    _episodeChanged->Add(this, &ProgressionManager::OnEpisodeChanged);
}

void ProgressionManager::Sync(Core::State& state)
{
    const std::string none;
    // Kept for the comparison below: the step is looked up again only when the synchronization has
    // changed the guid.
    const std::string previousChapter = _currentChapterId;
    state.Sync("CurrentChapterId", _currentChapterId, _defaultChapter->GetGuid());
    state.Sync("ActualPetId", _actualPetId, none);
    state.Sync("ActualChapterId", _actualChapterId, none);
    SyncStates(
        state, "ProgressionChapterStates", _progressionChapterStates, &ProgressionChapterState::ProgressionChapterId);
    SyncStates(
        state, "ProgressionEpisodeStates", _progressionEpisodeStates, &ProgressionEpisodeState::ProgressionEpisodeId);
    if (_currentChapterId != previousChapter)
        SelectChapter(_currentChapterId);
}

Core::AsyncProcess ProgressionManager::Load()
{
    // The machine knows its states by name, so the step is asked for the one that it sits in.
    // SelectChapter must have found a step before.
    _chaptersFsm->SetState(_cachedCurrentChapter->GetState().Name);
    return _cachedCurrentChapter->LoadChapter();
}

// Where the player is

Engine::AssetRef<ProgressionChapterData> ProgressionManager::GetCurrentChapterData() const
{
    return _cachedCurrentChapter ? _cachedCurrentChapter->GetAsset() : nullptr;
}

Engine::AssetRef<ProgressionEpisodeData> ProgressionManager::GetCurrentEpisodeData() const
{
    return _cachedCurrentEpisode ? _cachedCurrentEpisode->GetAsset() : nullptr;
}

// Asking also adds: a chapter never met gets a locked state, which is synchronized with the others
// from then on.
ProgressionChapterState& ProgressionManager::GetProgressionChapterState(const ProgressionChapterId& id)
{
    return GetOrAddState(_progressionChapterStates, &ProgressionChapterState::ProgressionChapterId, id.GetGuid());
}

ProgressionEpisodeState& ProgressionManager::GetProgressionEpisodeState(const ProgressionEpisodeId& id)
{
    return GetOrAddState(_progressionEpisodeStates, &ProgressionEpisodeState::ProgressionEpisodeId, id.GetGuid());
}

bool ProgressionManager::IsChapterWaiting() const
{
    // An unlocked chapter counts until ProgressionEpisodeAction writes its first episode into the
    // state. Chapters without a state don't count, as they would be locked.
    return std::ranges::any_of(_progressionChapterStates,
        [](const auto& chapter) { return !chapter->IsLocked && chapter->CurrentEpisodeId.empty(); });
}

Engine::Ref<ProgressionChapterAction> ProgressionManager::FindChapterAction(const std::string& guid) const
{
    // A step whose chapter has no prefab is passed over, so a chapter with its pack missing looks
    // the same as one that doesn't exist.
    for (const auto& chapter : _chaptersFsm->GetSteps<ProgressionChapterAction>())
        if (chapter->GetAsset()->GetChapterId()->GetGuid() == guid && chapter->GetAsset()->GetChapterFSMPrefab())
            return chapter;
    return nullptr;
}

/// The first chapter for one that the story no longer has.
void ProgressionManager::SelectChapter(const std::string& guid)
{
    _currentChapterId = guid;
    _cachedCurrentChapter = FindChapterAction(guid);
    // The second test ends the recursion: if even the default chapter has no step, the cached one
    // stays null.
    if (_cachedCurrentChapter || guid == _defaultChapter->GetGuid())
        return;
    // Comes before the next call because guid may refer to _currentChapterId, as it does from
    // Sync, and would then already name the default chapter.
    Engine::Log::Warning("There is no chapter " + guid + "; the story goes on in the first one", this);
    SelectChapter(_defaultChapter->GetGuid());
}

void ProgressionManager::OnEpisodeChanged()
{
    _cachedCurrentEpisode = _cachedCurrentChapter->FindActualEpisodeAction();
}

// From chapter to chapter

bool ProgressionManager::IsSceneChanging() const
{
    const auto load = _loadingSystem->GetSingleSceneLoadingProcess();
    return load && load->IsWaiting();
}

Core::AsyncProcess ProgressionManager::ChangeChapter(const Engine::AssetRef<ProgressionChapterId>& chapter)
{
    // Asked first, since a chapter whose prefab is only there after a new start has no step yet
    // and would be turned away below. Only the guid is changed here; the cached step stays as it
    // is.
    if (HasNewContent(*chapter) && !IsSceneChanging()) {
        _currentChapterId = chapter->GetGuid();
        _loadingSystem->ReloadGame();
        return Core::CompletedAsyncProcess::GetInstance();
    }
    const auto next = FindChapterAction(chapter->GetGuid());
    // Each refusal returns a completed process, so the caller can't tell it from an arrival.
    if (_currentChapterId == chapter->GetGuid() || !next || IsSceneChanging())
        return Core::CompletedAsyncProcess::GetInstance();
    using DownloadState = IProgressionChaptersDownloader::ChapterState;
    if (_downloader && _downloader->GetChapterData(next->GetAsset()).State != DownloadState::Downloaded)
        return Core::CompletedAsyncProcess::GetInstance();

    // The old chapter must be unloaded before SelectChapter replaces the cached step. The episode
    // is cleared too, so GetCurrentEpisodeData gives none until the next episode event.
    _cachedCurrentChapter->UnloadChapter();
    _cachedCurrentEpisode = nullptr;
    SelectChapter(chapter->GetGuid());
    _chaptersFsm->SetState(next->GetState().Name);
    // The steps are passed as functions, so that the new chapter's loading begins in its turn and
    // not while this list is built. The home scene comes last, when the chapter is loaded.
    return Core::SequentialAsyncProcess::Start({
        { [this] { return OpenLoaderScene(); } },
        { [next] { return next->LoadChapter(); } },
        { [this] {
            return _loadingSystem->LoadSceneSingle(_metaScene->GetScenePath(), Core::LoadingScreenType::Location);
        } },
    });
}

/// It has come while the game was running, and is there from a new start on.
bool ProgressionManager::HasNewContent(const ProgressionChapterId& id) const
{
    return std::ranges::any_of(*_chapters, [&](const auto& chapter) {
        // Compares the asset itself and not its guid, so the id passed in must be the one that the
        // chapter refers to.
        return chapter->GetChapterId() == &id && Engine::Packs::IsNew(chapter->GetPack());
    });
}

/// Complete when the old home is gone and the loading screen over the loader scene is down again.
Core::AsyncProcess ProgressionManager::OpenLoaderScene()
{
    const auto waitForUnlocking = [this]() -> Engine::Routine {
        // ProgressionUnlockLoadingRaiser in the loader scene must name the same event asset, or
        // this wait has no end.
        co_await Engine::Raised(*_dataVariablesManager->GetEventShared(_unlockLoadingEventAsset));
    };
    return Core::ParallelAsyncProcess::Start({
        _loadingSystem->LoadSceneSingle(_chaptersLoaderScene->GetScenePath(), Core::LoadingScreenType::Location),
        Core::RoutineAsyncProcess::Start(*this, waitForUnlocking),
    });
}

// Goes by _actualChapterId, which the story sets, and not by _currentChapterId, where the player
// is now. Without a match nothing happens.
Core::AsyncProcess ProgressionManager::GoToCurrentChapter()
{
    for (const auto& chapter : *_chapters)
        if (chapter->GetChapterId()->GetGuid() == _actualChapterId)
            return ChangeChapter(chapter->GetChapterId());
    return Core::CompletedAsyncProcess::GetInstance();
}

}
