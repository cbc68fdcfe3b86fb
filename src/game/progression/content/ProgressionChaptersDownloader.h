/*
 * Declares the component that keeps chapter records and drives their pack downloads. Callers see a
 * record only as ChapterData; the transfer itself stays inside the derived Record. Records are
 * shared between the list and the routines that follow them, so a routine can still use its record
 * after the list has let go of it.
 */
#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInitable.h"
#include "core/app/di/IInjectable.h"
#include "core/state/ISynchronizable.h"
#include "engine/content/PackDownload.h"
#include "engine/platform/HttpRequests.h"
#include "game/progression/chapters/IProgressionChaptersDownloader.h"

#include <memory>
#include <vector>

namespace Morvane::Core {
class SaveGroup;
}

namespace Morvane::Game {

class ProgressionManager;

/// Brings the packs of chapters whose content the game doesn't have yet, beside whatever the player does. A chapter
/// that has come while the game runs is there when the player visits it.
class ProgressionChaptersDownloader final : public Core::BaseBehaviour,
                                            public Core::IInjectable,
                                            public Core::IInitable,
                                            public Core::ISynchronizable,
                                            public IProgressionChaptersDownloader {
public:
    // Makes the record if there is none yet. The reference points to a shared record, not into the
    // vector, so it stays valid when further records are added.
    const ChapterData& GetChapterData(const Engine::AssetRef<ProgressionChapterData>& chapter) override;
    bool NeedDownload(const Engine::AssetRef<ProgressionChapterData>& chapter) override;
    void Download(const Engine::AssetRef<ProgressionChapterData>& chapter) override;
    void Stop(const Engine::AssetRef<ProgressionChapterData>& chapter) override;

private:
    struct Record final : ChapterData {
        // Null until a download is started, and again after the component is disabled.
        std::unique_ptr<Engine::PackDownload> Download;
    };
    class RecordSynchronizer;

    void InjectDependencies(Core::DependencyContainer& container) override;
    void Init() override;
    void OnEnabled() override { AskAddress(); }
    void OnDisabled() override;
    void Sync(Core::State& state) override;

    std::shared_ptr<Record> GetRecord(const Engine::AssetRef<ProgressionChapterData>& chapter);
    Engine::Routine Follow(std::shared_ptr<Record> chapter);
    void Finish(Record& chapter);
    void AskAddress();
    void OnAnswered(const Engine::HttpAnswer& answer);
    Engine::Routine Renew(std::vector<Engine::PackInfo> packs);

    Engine::Ref<Core::SaveGroup> _saveGroup;
    Engine::Ref<ProgressionManager> _progressionManager;
    Engine::AssetRef<ProgressionChapterDataContainer> _chapters;
    // One record for a chapter: GetRecord looks here before it adds.
    std::vector<std::shared_ptr<Record>> _records;
};

}
