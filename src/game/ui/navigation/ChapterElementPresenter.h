#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInitable.h"
#include "core/app/di/IInjectable.h"
#include "core/app/scenes/SceneReference.h"
#include "core/state/variables/DataVariableAssets.h"
#include "engine/content/WiredEvent.h"
#include "game/pet/PetId.h"
#include "game/progression/chapters/IProgressionChaptersDownloader.h"

namespace Morvane::Core {
class DataVariablesManager;
class LocalizationSystem;
class PopupSystem;
}

namespace Morvane::Engine {
class Slider;
class TextLabel;
}

namespace Morvane::Game {

class ProgressionManager;
class QuestManager;

/// The card of one chapter: what it is about, how far the player is with it, and the way there.
class ChapterElementPresenter final : public Core::BaseBehaviour, public Core::IInjectable, public Core::IInitable {
public:
    enum class Look {
        Locked, ///< the chapter before it is not over
        Missing, ///< its content is still to be loaded
        Loading,
        Interrupted,
        WithoutConnection,
        WithoutRoom, ///< on the disk
        Damaged,
        Arrived, ///< its wishes are known once the player has been there
        Open,
        Here,
    };
    struct LookParts {
        static void Describe(Engine::TypeBuilder<LookParts>& type);

        ChapterElementPresenter::Look Look = Look::Open;
        std::vector<Engine::Ref<Engine::SceneObject>> Shown;
    };

    static void Describe(Engine::TypeBuilder<ChapterElementPresenter>& type);

    void VisitEpisode();
    void DownloadChapter();
    void StopDownload();
    void EditPetName(Engine::AssetRef<PetId> pet);
    void UpdateView(float progress);

private:
    struct Wishes {
        int Done = 0;
        int All = 0;
    };

    void InjectDependencies(Core::DependencyContainer& container) override;
    void Init() override;

    Look FindLook() const;
    static Look FindLook(Engine::PackProblem problem);
    void Show(Look look) const;
    void ShowWishes();
    void ShowWishesBefore() const;
    Wishes CountWishes(const ProgressionChapterData& chapter) const;
    void OnDownloadUpdated(const IProgressionChaptersDownloader::ChapterData& download);
    void ShowDownload(const IProgressionChaptersDownloader::ChapterData& download) const;

    Engine::AssetRef<ProgressionChapterId> _chapterId;
    std::vector<LookParts> _looks; ///< what no look names is always there
    Engine::Ref<Engine::Slider> _progressionBar;
    Engine::AssetRef<Core::DataVariableAssetFloat> _petProgression; ///< for the bar, in place of the fulfilled wishes
    Engine::Ref<Engine::TextLabel> _textWishes;
    Engine::Ref<Engine::TextLabel> _textWishesBefore; ///< how many keep the chapter locked
    std::string _oneWishBefore; ///< ids of texts
    std::string _manyWishesBefore;
    Engine::Ref<Engine::TextLabel> _textSize;
    std::string _sizeFormat = "{0}";
    Engine::Ref<Engine::Slider> _loadProgressBar;
    Engine::Ref<Engine::TextLabel> _textLoadProgress;
    std::string _loadProgressFormat = "{0} / {1}";
    int _bytesOfUnit = 1; ///< in which sizes are shown
    Engine::WiredEvent<> _downloaded; ///< while the player looks on
    Core::SceneReferenceRef _enterPetNameSceneReferenceAsset;

    Engine::Ref<ProgressionManager> _progressionManager;
    Engine::Ref<QuestManager> _questManager;
    Engine::Ref<Core::DataVariablesManager> _dataVariablesManager;
    Engine::Ref<Core::LocalizationSystem> _localizationSystem;
    Engine::Ref<Core::PopupSystem> _popupSystem;
    Engine::Ref<IProgressionChaptersDownloader> _downloader; ///< may be missing
    Engine::AssetRef<ProgressionChapterDataContainer> _chapters;
    Engine::AssetRef<ProgressionChapterData> _chapter;
};

}
