#include "game/ui/navigation/ChapterElementPresenter.h"

#include "core/app/di/DependencyContainer.h"
#include "core/presentation/popups/PopupSystem.h"
#include "engine/SceneObject.h"
#include "engine/TypeBuilder.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "game/progression/chapters/ProgressionManager.h"
#include "game/ui/popups/InputStringPetPopup.h"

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
        .Field("_enterPetNameSceneReferenceAsset", &ChapterElementPresenter::_enterPetNameSceneReferenceAsset)
        .Operation("VisitEpisode", &ChapterElementPresenter::VisitEpisode)
        .Operation("EditPetName", &ChapterElementPresenter::EditPetName);
}

void ChapterElementPresenter::InjectDependencies(Core::DependencyContainer& container)
{
    _progressionManager = container.Resolve<ProgressionManager>();
    _popupSystem = container.Resolve<Core::PopupSystem>();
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

void ChapterElementPresenter::EditPetName(Engine::AssetRef<PetId> pet)
{
    const auto args = std::make_shared<InputStringPetPopup::InputStringPetPopupArgs>();
    args->SelectedPetId = std::move(pet);
    _popupSystem->Show(_enterPetNameSceneReferenceAsset, args);
}

}
