#pragma once

#include "engine/Event.h"
#include "engine/content/PackProblem.h"
#include "game/progression/chapters/ProgressionChapterData.h"

#include <cstdint>

namespace Morvane::Game {

/// Brings the content of chapters that is not delivered with the game. Without such a service all of it is there.
class IProgressionChaptersDownloader {
public:
    enum class ChapterState {
        None = 0, ///< nobody has asked for it yet
        NotDownloaded = 1, ///< a download was cut short
        InProgress = 2,
        Downloaded = 3,
    };
    struct ChapterData {
        Engine::AssetRef<ProgressionChapterData> Data;
        ChapterState State = ChapterState::None;
        float Progress = 0; ///< from 0 to 1
        int64_t Size = 0; ///< in bytes; 0 until it is known
        Engine::PackProblem Problem = Engine::PackProblem::None; ///< that has ended the last download
    };

    virtual ~IProgressionChaptersDownloader() = default;

    virtual const ChapterData& GetChapterData(const Engine::AssetRef<ProgressionChapterData>& chapter) = 0;
    virtual bool NeedDownload(const Engine::AssetRef<ProgressionChapterData>& chapter) = 0;
    virtual void Download(const Engine::AssetRef<ProgressionChapterData>& chapter) = 0;
    /// What has come is kept for the next try.
    virtual void Stop(const Engine::AssetRef<ProgressionChapterData>& chapter) = 0;

    /// In each frame of a download, and when it ends.
    Engine::Event<const ChapterData&> Updated;
};

}
