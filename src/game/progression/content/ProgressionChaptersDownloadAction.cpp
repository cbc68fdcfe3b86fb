/*
 * Asks the downloader for one chapter's content and finishes in the same call, so the machine
 * moves on while the content may still be coming.
 */
#include "game/progression/content/ProgressionChaptersDownloadAction.h"

#include "core/app/di/DependencyContainer.h"
#include "engine/TypeBuilder.h"
#include "game/progression/chapters/IProgressionChaptersDownloader.h"

namespace Morvane::Game {

REGISTER_TYPE(ProgressionChaptersDownloadAction);

void ProgressionChaptersDownloadAction::Describe(Engine::TypeBuilder<ProgressionChaptersDownloadAction>& type)
{
    type.Field("chapterData", &ProgressionChaptersDownloadAction::_chapterData);
}

void ProgressionChaptersDownloadAction::InjectDependencies(Core::DependencyContainer& container)
{
    // Resolved as required here, while ProgressionManager can do without a downloader.
    container.Resolve(_downloader);
}

void ProgressionChaptersDownloadAction::OnEnter()
{
    _downloader->Download(_chapterData);
    Finish();
}

}
