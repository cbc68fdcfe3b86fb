/*
 * Fills the card of one chapter and keeps it up to date while its content loads. Init finds the
 * chapter by its id, writes the wish counts, subscribes to the downloader if there is one, and
 * then switches on the objects of the look that FindLook picks. Later changes come through
 * OnDownloadUpdated or the wired operations, and those that touch the download run FindLook again,
 * so the look is derived anew and never stored. Everything but Init's early return relies on
 * _chapter, which Init sets.
 */
#include "game/ui/navigation/ChapterElementPresenter.h"

#include "core/app/di/DependencyContainer.h"
#include "core/presentation/localisation/LocalizationSystem.h"
#include "core/presentation/popups/PopupSystem.h"
#include "core/state/variables/DataVariablesManager.h"
#include "engine/FormatText.h"
#include "engine/SceneObject.h"
#include "engine/TypeBuilder.h"
#include "engine/graphics/TextLabel.h"
#include "engine/ui/Slider.h"
#include "game/progression/chapters/ProgressionManager.h"
#include "game/progression/quests/QuestManager.h"
#include "game/ui/popups/InputStringPetPopup.h"

#include <algorithm>

namespace Morvane::Game {

REGISTER_TYPE(ChapterElementPresenter);

void ChapterElementPresenter::LookParts::Describe(Engine::TypeBuilder<LookParts>& type)
{
    type.Field("look", &LookParts::Look).Field("shown", &LookParts::Shown);
}

void ChapterElementPresenter::Describe(Engine::TypeBuilder<ChapterElementPresenter>& type)
{
    type.Field("_chapterId", &ChapterElementPresenter::_chapterId)
        .Field("_looks", &ChapterElementPresenter::_looks)
        .Field("_progressionBar", &ChapterElementPresenter::_progressionBar)
        .Field("_petProgression", &ChapterElementPresenter::_petProgression)
        .Field("_textWishes", &ChapterElementPresenter::_textWishes)
        .Field("_textWishesBefore", &ChapterElementPresenter::_textWishesBefore)
        .Field("_oneWishBefore", &ChapterElementPresenter::_oneWishBefore)
        .Field("_manyWishesBefore", &ChapterElementPresenter::_manyWishesBefore)
        .Field("_textSize", &ChapterElementPresenter::_textSize)
        .Field("_sizeFormat", &ChapterElementPresenter::_sizeFormat)
        .Field("_loadProgressBar", &ChapterElementPresenter::_loadProgressBar)
        .Field("_textLoadProgress", &ChapterElementPresenter::_textLoadProgress)
        .Field("_loadProgressFormat", &ChapterElementPresenter::_loadProgressFormat)
        .Field("_bytesOfUnit", &ChapterElementPresenter::_bytesOfUnit)
        .Field("_downloaded", &ChapterElementPresenter::_downloaded)
        .Field("_enterPetNameSceneReferenceAsset", &ChapterElementPresenter::_enterPetNameSceneReferenceAsset)
        .Operation("VisitEpisode", &ChapterElementPresenter::VisitEpisode)
        .Operation("DownloadChapter", &ChapterElementPresenter::DownloadChapter)
        .Operation("StopDownload", &ChapterElementPresenter::StopDownload)
        .Operation("EditPetName", &ChapterElementPresenter::EditPetName)
        .Operation("UpdateView", &ChapterElementPresenter::UpdateView);
}

void ChapterElementPresenter::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(
        _progressionManager, _questManager, _dataVariablesManager, _localizationSystem, _popupSystem, _chapters);
    // Without a downloader the card still works: FindLook then treats the content as downloaded,
    // and DownloadChapter does nothing.
    _downloader = container.ResolveOptional<IProgressionChaptersDownloader>();
}

void ChapterElementPresenter::Init()
{
    const auto chapter = std::ranges::find(*_chapters, _chapterId, &ProgressionChapterData::GetChapterId);
    // An id that is not in the list leaves _chapter empty, the labels untouched and the downloader
    // without a subscription.
    if (chapter == _chapters->end())
        return;
    _chapter = *chapter;
    ShowWishes();
    ShowWishesBefore();
    // The first ShowDownload fills size and progress at once, as Updated may not come until a
    // download moves.
    if (_downloader) {
        _downloader->Updated.Add(this, &ChapterElementPresenter::OnDownloadUpdated);
        ShowDownload(_downloader->GetChapterData(_chapter));
    }
    Show(FindLook());
}

// The order of the checks matters: the current chapter is Here whatever its download says, and a
// locked chapter stays Locked even if its content is already on the device. Only then does the
// state of the content decide.
ChapterElementPresenter::Look ChapterElementPresenter::FindLook() const
{
    using State = IProgressionChaptersDownloader::ChapterState;
    if (_progressionManager->GetCurrentChapterData() == _chapter)
        return Look::Here;
    if (_progressionManager->GetProgressionChapterState(*_chapterId).IsLocked)
        return Look::Locked;
    switch (_downloader ? _downloader->GetChapterData(_chapter).State : State::Downloaded) {
    case State::None:
        return Look::Missing;
    // Not downloaded covers failures too, so the reported problem picks the look.
    case State::NotDownloaded:
        return FindLook(_downloader->GetChapterData(_chapter).Problem);
    case State::InProgress:
        return Look::Loading;
    case State::Downloaded:
        break;
    }
    // The content is there, but as long as the quest manager holds no quest of the chapter's
    // groups there is nothing to count, and the card shows Arrived.
    return CountWishes(*_chapter).All > 0 ? Look::Open : Look::Arrived;
}

ChapterElementPresenter::Look ChapterElementPresenter::FindLook(Engine::PackProblem problem)
{
    switch (problem) {
    case Engine::PackProblem::Connection:
        return Look::WithoutConnection;
    case Engine::PackProblem::Disk:
        return Look::WithoutRoom;
    case Engine::PackProblem::WrongFile:
        return Look::Damaged;
    case Engine::PackProblem::None:
        break;
    }
    // No known problem still means that the content is not complete, so the look is Interrupted
    // and not Missing.
    return Look::Interrupted;
}

void ChapterElementPresenter::Show(Look look) const
{
    // All parts go off before any goes on, because one object may be listed under several looks.
    // In a single pass, a later look that doesn't match would switch off what the right one had
    // just shown.
    for (const auto& each : _looks)
        for (const auto& part : each.Shown)
            part->SetActive(false);
    for (const auto& each : _looks)
        if (each.Look == look)
            for (const auto& part : each.Shown)
                part->SetActive(true);
}

// Wishes

void ChapterElementPresenter::ShowWishes()
{
    // With 3 of 4 wishes done the label reads "3/4" and the bar stands at 0.75. A pet variable, if
    // set, replaces the value of the bar but not the label. It is read once here, so later changes
    // must arrive through UpdateView.
    const auto [done, all] = CountWishes(*_chapter);
    _textWishes->SetText(Engine::FormatText("{0}/{1}", done, all));
    if (_petProgression)
        UpdateView(_dataVariablesManager->GetVariableShared<float>(_petProgression)->GetValue());
    else
        UpdateView(all > 0 ? float(done) / float(all) : 0);
}

void ChapterElementPresenter::ShowWishesBefore() const
{
    const auto chapter = std::ranges::find(*_chapters, _chapter);
    // The first chapter has none before it, so its label keeps the text it has.
    if (chapter == _chapters->begin())
        return;
    const auto [done, all] = CountWishes(**std::prev(chapter));
    // With 5 of 6 done, 1 is left and the singular text is used; with 6 of 6, 0 are left and the
    // plural one is. The localised text must hold {0} for the number.
    const auto& text = all - done == 1 ? _oneWishBefore : _manyWishesBefore;
    _textWishesBefore->SetText(Engine::FormatText(_localizationSystem->Localize(text, this), all - done));
}

ChapterElementPresenter::Wishes ChapterElementPresenter::CountWishes(const ProgressionChapterData& chapter) const
{
    Wishes wishes;
    // A quest counts if its group is among the chapter's groups. States from Completed onwards
    // count as done, so the order of QuestState matters here. Adding the comparison adds 1 or 0.
    for (const auto& quest : _questManager->GetQuests())
        if (std::ranges::count(chapter.GetQuestGroups(), quest->GetAsset()->GetQuestGroup()) > 0) {
            ++wishes.All;
            wishes.Done += quest->GetState() >= Quest::QuestState::Completed;
        }
    return wishes;
}

void ChapterElementPresenter::UpdateView(float progress) { _progressionBar->SetValue(progress); }

// Its content

void ChapterElementPresenter::DownloadChapter()
{
    if (!_downloader || !_chapter)
        return;
    _downloader->Download(_chapter);
    // The look changes right after the request, without waiting for the next Updated.
    Show(FindLook());
}

void ChapterElementPresenter::StopDownload()
{
    _downloader->Stop(_chapter);
    Show(FindLook());
}

void ChapterElementPresenter::OnDownloadUpdated(const IProgressionChaptersDownloader::ChapterData& download)
{
    // Updates arrive for other chapters too, and each card takes only its own.
    if (download.Data != _chapter)
        return;
    ShowDownload(download);
    Show(FindLook());
    // Raised after the look has changed, so wired calls find the card up to date. Content that was
    // there at Init doesn't raise it.
    if (download.State == IProgressionChaptersDownloader::ChapterState::Downloaded)
        _downloaded.Raise();
}

void ChapterElementPresenter::ShowDownload(const IProgressionChaptersDownloader::ChapterData& download) const
{
    // Both are converted before dividing, so fractions survive: 1500000 bytes in units of 1000000
    // give 1.5. At a progress of 0.5 the load text gets 0.75 and 1.5. An unknown size of 0 leaves
    // the size label empty.
    const float size = float(download.Size) / float(_bytesOfUnit);
    _textSize->SetText(download.Size > 0 ? Engine::FormatText(_sizeFormat, size) : "");
    _loadProgressBar->SetValue(download.Progress);
    _textLoadProgress->SetText(Engine::FormatText(_loadProgressFormat, download.Progress * size, size));
}

// Going there, and the pet's name

void ChapterElementPresenter::VisitEpisode() { _progressionManager->ChangeChapter(_chapterId); }

// The pet travels in the arguments, from which the popup takes its portrait and its present name.
void ChapterElementPresenter::EditPetName(Engine::AssetRef<PetId> pet)
{
    const auto args = std::make_shared<InputStringPetPopup::InputStringPetPopupArgs>();
    args->SelectedPetId = std::move(pet);
    _popupSystem->Show(_enterPetNameSceneReferenceAsset, args);
}

}
