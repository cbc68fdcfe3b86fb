/*
 * Declares a step that starts a chapter's download and keeps no track of it.
 */
#pragma once

#include "core/app/di/IInjectable.h"
#include "engine/fsm/FsmStep.h"
#include "game/progression/chapters/ProgressionChapterData.h"

namespace Morvane::Game {

class IProgressionChaptersDownloader;

/// Lets a chapter's content come, and doesn't wait for it.
class ProgressionChaptersDownloadAction final : public Engine::FsmStep, public Core::IInjectable {
public:
    static void Describe(Engine::TypeBuilder<ProgressionChaptersDownloadAction>& type);

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void OnEnter() override;

    // The whole chapter and not just its id, since the downloader is handed the chapter's data.
    Engine::AssetRef<ProgressionChapterData> _chapterData;

    Engine::Ref<IProgressionChaptersDownloader> _downloader;
};

}
