#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInitable.h"
#include "core/app/di/IInjectable.h"
#include "core/app/scenes/ISceneLoadable.h"
#include "core/app/scenes/SceneReference.h"
#include "core/state/ISynchronizable.h"
#include "game/progression/chapters/IProgressionChaptersDownloader.h"
#include "game/progression/chapters/ProgressionChapterData.h"
#include "game/progression/chapters/ProgressionEpisodeData.h"
#include "game/progression/chapters/ProgressionStates.h"

#include <memory>
#include <string>
#include <vector>

namespace Morvane::Core {
class DataVariablesManager;
class LoadingSystem;
class SaveGroup;
}

namespace Morvane::Engine {
class Fsm;
}

namespace Morvane::Game {

class ProgressionChapterAction;
class ProgressionEpisodeAction;

/// Where the player is in the story. It owns the machine that leads from chapter to chapter, and remembers which
/// chapters and episodes are open.
class ProgressionManager final : public Core::BaseBehaviour,
                                 public Core::IInjectable,
                                 public Core::IInitable,
                                 public Core::ISynchronizable,
                                 public Core::ISceneLoadable {
public:
    static void Describe(Engine::TypeBuilder<ProgressionManager>& type);

    const Engine::AssetRef<ProgressionChapterId>& GetDefaultChapter() const { return _defaultChapter; }
    Engine::AssetRef<ProgressionChapterData> GetCurrentChapterData() const;
    /// None before the story has begun. Up to date for whoever hears of a new episode after this manager.
    Engine::AssetRef<ProgressionEpisodeData> GetCurrentEpisodeData() const;

    /// The pet and the chapter that the story calls the player's own; empty until it does.
    const std::string& GetActualPetId() const { return _actualPetId; }
    void SetActualPetId(std::string guid) { _actualPetId = std::move(guid); }
    const std::string& GetActualChapterId() const { return _actualChapterId; }
    void SetActualChapterId(std::string guid) { _actualChapterId = std::move(guid); }

    /// Locked when it was never met before.
    ProgressionChapterState& GetProgressionChapterState(const ProgressionChapterId& id);
    ProgressionEpisodeState& GetProgressionEpisodeState(const ProgressionEpisodeId& id);

    /// Whether one is open where the player has never been.
    bool IsChapterWaiting() const;

    /// Behind a loading screen, into the chapter's home; when its content is new, by a new start of the game. Changes
    /// nothing while the player is on his way elsewhere, and when the chapter's content is still to be loaded.
    Core::AsyncProcess ChangeChapter(const Engine::AssetRef<ProgressionChapterId>& chapter);
    Core::AsyncProcess GoToCurrentChapter();
    bool IsSceneChanging() const;

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void Init() override;
    void Sync(Core::State& state) override;
    Core::AsyncProcess Load() override;

    Engine::Ref<ProgressionChapterAction> FindChapterAction(const std::string& guid) const;
    void SelectChapter(const std::string& guid);
    bool HasNewContent(const ProgressionChapterId& id) const;
    Core::AsyncProcess OpenLoaderScene();
    void OnEpisodeChanged();

    Engine::Ref<Engine::Fsm> _chaptersFsm;
    Engine::AssetRef<ProgressionChapterId> _defaultChapter;
    Core::SceneReferenceRef _metaScene;
    Core::SceneReferenceRef _chaptersLoaderScene;
    Engine::AssetRef<Core::DataVariableAssetEvent> _episodeChangedAsset;
    Engine::AssetRef<Core::DataVariableAssetEvent> _unlockLoadingEventAsset;

    std::string _currentChapterId;
    std::string _actualPetId;
    std::string _actualChapterId;
    std::vector<std::shared_ptr<ProgressionChapterState>> _progressionChapterStates;
    std::vector<std::shared_ptr<ProgressionEpisodeState>> _progressionEpisodeStates;

    Engine::Ref<Core::SaveGroup> _saveGroup;
    Engine::Ref<Core::DataVariablesManager> _dataVariablesManager;
    Engine::Ref<Core::LoadingSystem> _loadingSystem;
    Engine::Ref<IProgressionChaptersDownloader> _downloader; ///< may be missing
    Engine::AssetRef<ProgressionChapterDataContainer> _chapters;
    Engine::Ref<ProgressionChapterAction> _cachedCurrentChapter;
    Engine::Ref<ProgressionEpisodeAction> _cachedCurrentEpisode;
    Engine::Ref<Core::DataEvent<>> _episodeChanged;
};

}
