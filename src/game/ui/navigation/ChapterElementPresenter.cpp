#include "game/ui/navigation/ChapterElementPresenter.h"

#include "core/app/di/DependencyContainer.h"
#include "engine/SceneObject.h"
#include "engine/TypeBuilder.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "game/progression/chapters/ProgressionManager.h"

namespace Morvane::Game {

REGISTER_TYPE(ChapterElementPresenter);

void ChapterElementPresenter::Describe(Engine::TypeBuilder<ChapterElementPresenter>& type)
{
    type.Field("_chapterId", &ChapterElementPresenter::_chapterId)
        .Field("_portrait", &ChapterElementPresenter::_portrait)
        .Field("_background", &ChapterElementPresenter::_background)
        .Field("_portraitInactiveColor", &ChapterElementPresenter::_portraitInactiveColor)
        .Field("_backgroundInactiveColor", &ChapterElementPresenter::_backgroundInactiveColor)
        .Field("_visitButton", &ChapterElementPresenter::_visitButton)
        .Operation("VisitEpisode", &ChapterElementPresenter::VisitEpisode);
}

void ChapterElementPresenter::InjectDependencies(Core::DependencyContainer& container)
{
    _progressionManager = container.Resolve<ProgressionManager>();
}

void ChapterElementPresenter::Init()
{
    const bool isLocked = _progressionManager->GetProgressionChapterState(*_chapterId).IsLocked;
    const bool isCurrent = _progressionManager->GetCurrentChapterData()->GetChapterId() == _chapterId;
    if (isLocked) {
        _portrait->SetColor(_portraitInactiveColor);
        _background->SetColor(_backgroundInactiveColor);
    }
    _visitButton->GetObject().SetActive(!isLocked && !isCurrent);
}

void ChapterElementPresenter::VisitEpisode() { _progressionManager->ChangeChapter(_chapterId); }

}
