/*
 * Tracks whether a chapter's pack is here, on its way or still to be fetched. Download starts a
 * transfer and hands the record to Follow, a routine that watches it frame by frame, raises
 * Updated and ends in Finish; Stop and OnDisabled end it by changing the record it watches. When
 * enabled, it also asks the address for its pack list, which gives sizes and tells what to renew.
 * Records are made on demand and saved, but after a load the presence of the pack outweighs the
 * saved state.
 */
#include "game/progression/content/ProgressionChaptersDownloader.h"

#include "core/app/di/DependencyContainer.h"
#include "core/state/ISynchronizer.h"
#include "core/state/State.h"
#include "core/state/StateTemplates.h"
#include "core/state/saves/SaveGroup.h"
#include "core/state/synchronizers/NodeCasts.h"
#include "engine/FormatText.h"
#include "engine/Log.h"
#include "engine/TypeBuilder.h"
#include "engine/content/Packs.h"
#include "game/progression/chapters/ProgressionManager.h"

#include <algorithm>
#include <utility>

namespace Morvane::Game {

REGISTER_TYPE(ProgressionChaptersDownloader);

namespace {

    bool IsHere(const std::string& pack) { return Engine::Packs::Has(pack) || Engine::Packs::IsNew(pack); }

    bool IsHere(const ProgressionChapterData& chapter)
    {
        return chapter.GetPack().empty() || IsHere(chapter.GetPack());
    }

    void Note(const ProgressionChapterData& chapter, const std::string& text)
    {
        Engine::Log::Information("[Snugglor] [Packs] " + chapter.GetPack() + ": " + text);
    }

}

/// Whether a chapter is there is seen from its pack; the save only tells whether the player has asked for it.
class ProgressionChaptersDownloader::RecordSynchronizer final : public Core::ISynchronizer<std::shared_ptr<Record>> {
public:
    explicit RecordSynchronizer(ProgressionChaptersDownloader& owner)
        : _owner(owner)
    {
    }

private:
    std::unique_ptr<Core::Node> Serialize(const std::shared_ptr<Record>& record) override
    {
        auto node = std::make_unique<Core::DictionaryNode>();
        node->SetValue("GUID", record->Data->GetGuid());
        node->SetValue("State", int(record->State));
        return node;
    }
    void Deserialize(const Core::Node& node, std::shared_ptr<Record>& record) override
    {
        const auto& saved = Core::CastDictionary(node);
        const auto guid = saved.GetValue<std::string>("GUID");
        const auto& chapters = _owner._chapters->GetAssets();
        const auto found = std::ranges::find(chapters, guid, [](const auto& chapter) { return chapter->GetGuid(); });
        if (found == chapters.end())
            throw Core::UnknownElementError("chapter " + guid);
        const auto state = ChapterState(saved.GetValue<int>("State"));
        record = std::make_shared<Record>(ChapterData { *found });
        // A transfer is not saved, so a chapter saved as InProgress comes back as NotDownloaded
        // and can be asked for again. One saved as Downloaded whose pack is gone matches neither
        // branch and keeps the state that a new ChapterData has.
        if (IsHere(**found))
            record->State = ChapterState::Downloaded;
        else if (state == ChapterState::NotDownloaded || state == ChapterState::InProgress)
            record->State = ChapterState::NotDownloaded;
    }

    ProgressionChaptersDownloader& _owner;
};

void ProgressionChaptersDownloader::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_saveGroup, _progressionManager, _chapters);
}

void ProgressionChaptersDownloader::Init()
{
    _saveGroup->RegisterSynchronizable("ProgressionChaptersDownloader", *this);
}

void ProgressionChaptersDownloader::Sync(Core::State& state)
{
    RecordSynchronizer synchronizer(*this);
    state.Sync("ChapterData", _records, synchronizer);
}

/// Nothing may be written to the store any more: the game may begin anew, and look there for packs.
void ProgressionChaptersDownloader::OnDisabled()
{
    for (const auto& record : _records) {
        // Follow holds a bare pointer to this download, but checks the record before it uses it,
        // so it ends at its next check.
        record->Download.reset();
        if (record->State == ChapterState::InProgress)
            record->State = ChapterState::NotDownloaded;
    }
}

// What others ask

std::shared_ptr<ProgressionChaptersDownloader::Record> ProgressionChaptersDownloader::GetRecord(
    const Engine::AssetRef<ProgressionChapterData>& chapter)
{
    const auto found = std::ranges::find(_records, chapter, [](const auto& record) { return record->Data; });
    if (found != _records.end())
        return *found;
    // The default chapter counts as here whatever its pack says; others whose pack is missing
    // start as None until they are asked for.
    const bool isFirst = chapter->GetChapterId() == _progressionManager->GetDefaultChapter();
    const auto state = isFirst || IsHere(*chapter) ? ChapterState::Downloaded : ChapterState::None;
    return _records.emplace_back(std::make_shared<Record>(ChapterData { chapter, state }));
}

const ProgressionChaptersDownloader::ChapterData& ProgressionChaptersDownloader::GetChapterData(
    const Engine::AssetRef<ProgressionChapterData>& chapter)
{
    return *GetRecord(chapter);
}

bool ProgressionChaptersDownloader::NeedDownload(const Engine::AssetRef<ProgressionChapterData>& chapter)
{
    // A failed or stopped chapter is NotDownloaded too, so it can be tried again.
    const auto state = GetRecord(chapter)->State;
    return state == ChapterState::None || state == ChapterState::NotDownloaded;
}

void ProgressionChaptersDownloader::Download(const Engine::AssetRef<ProgressionChapterData>& chapter)
{
    if (!NeedDownload(chapter) || !IsActiveAndEnabled())
        return;
    const auto record = GetRecord(chapter);
    // Must be set before Start, as Follow gives up on a record that is not InProgress.
    record->State = ChapterState::InProgress;
    record->Problem = Engine::PackProblem::None;
    // The earlier attempt, if there was one, is handed to the new download.
    record->Download = std::make_unique<Engine::PackDownload>(
        Engine::Packs::GetAddress(), chapter->GetPack(), Engine::Packs::GetStore(), std::move(record->Download));
    Start(Follow(record));
}

void ProgressionChaptersDownloader::Stop(const Engine::AssetRef<ProgressionChapterData>& chapter)
{
    const auto record = GetRecord(chapter);
    if (record->State != ChapterState::InProgress)
        return;
    // Download sets both the state and the pointer, and OnDisabled takes both back, so the pointer
    // is not null here.
    record->Download->Stop();
    record->State = ChapterState::NotDownloaded;
    Updated.Raise(*record);
}

// Downloads

Engine::Routine ProgressionChaptersDownloader::Follow(std::shared_ptr<Record> chapter)
{
    const auto* download = chapter->Download.get();
    // The pointer matters when a chapter is stopped and asked for again within one frame: the
    // state is InProgress once more, but the record holds another download, so the old routine
    // ends instead of reporting beside the new one. The check comes first in the conditions below
    // because the download may be gone by then.
    const auto isWanted = [&] {
        return chapter->State == ChapterState::InProgress && chapter->Download.get() == download;
    };
    // A download that fails early may finish with size 0; the next loop is then not entered and
    // Finish reports the error.
    while (isWanted() && download->GetSize() == 0 && !download->IsFinished())
        co_await Engine::NextFrame();
    if (isWanted() && download->GetSize() > 0) {
        chapter->Size = int64_t(download->GetSize());
        Note(*chapter->Data, Engine::FormatText("Download size is {0}", chapter->Size));
    }
    while (isWanted() && !download->IsFinished()) {
        // An unfinished download gets here only after its size has come: 50 present out of 200
        // give 0.25.
        const float progress = float(double(download->GetPresentSize()) / double(chapter->Size));
        if (std::exchange(chapter->Progress, progress) != progress)
            Note(*chapter->Data, Engine::FormatText("Downloading {0}", progress));
        Updated.Raise(*chapter);
        co_await Engine::NextFrame();
    }
    // The loop also ends on Stop, whose NotDownloaded must not be overwritten.
    if (isWanted())
        Finish(*chapter);
}

void ProgressionChaptersDownloader::Finish(Record& chapter)
{
    const auto& error = chapter.Download->GetError();
    if (error.empty()) {
        // The loop leaves off without noting the last step, so Progress may still stand below 1.
        chapter.Progress = 1;
        chapter.State = ChapterState::Downloaded;
    } else {
        Engine::Log::Warning(error, this);
        chapter.State = ChapterState::NotDownloaded;
        chapter.Problem = chapter.Download->GetProblem();
    }
    Updated.Raise(chapter);
}

/// What the packs are like that the game lacks.
void ProgressionChaptersDownloader::AskAddress()
{
    const auto address = Engine::Packs::GetAddress();
    // A server is asked even when no pack is missing, since Renew needs the list to find other
    // versions.
    if (address.IsServer() || !std::ranges::all_of(*_chapters, [](const auto& chapter) { return IsHere(*chapter); }))
        Engine::World::Current().GetSystem<Engine::HttpRequests>().Get(address.GetUrl(Engine::PackStore::ListName),
            { this, &ProgressionChaptersDownloader::OnAnswered }, address.GetSource());
}

void ProgressionChaptersDownloader::OnAnswered(const Engine::HttpAnswer& answer)
{
    if (!answer.Error.empty()) {
        Engine::Log::Information(answer.Error, this);
        return;
    }
    const auto packs = Engine::PackInfo::ReadList(answer.Text);
    for (const auto& chapter : *_chapters) {
        const auto pack = std::ranges::find(packs, chapter->GetPack(), &Engine::PackInfo::Name);
        if (pack == packs.end())
            continue;
        const auto record = GetRecord(chapter);
        record->Size = int64_t(pack->Size);
        Updated.Raise(*record);
    }
    // Renew takes its own copy of the list, as it may run on after this local one is gone.
    Start(Renew(packs));
}

/// Of the packs, those that the player has in another version.
Engine::Routine ProgressionChaptersDownloader::Renew(std::vector<Engine::PackInfo> packs)
{
    const auto store = Engine::Packs::GetStoreOfNext();
    for (const auto& pack : packs) {
        // Passes over packs the player doesn't have, those already here in the listed version, and
        // those the next store got earlier.
        if (!IsHere(pack.Name) || Engine::Packs::GetStore().Has(pack) || store.Has(pack))
            continue;
        const Engine::PackDownload download(Engine::Packs::GetAddress(), pack.Name, store);
        while (!download.IsFinished())
            co_await Engine::NextFrame();
        if (!download.GetError().empty())
            Engine::Log::Warning(download.GetError(), this);
    }
}

}
