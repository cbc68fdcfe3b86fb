/*
 * Writes the localised name of the current chapter on the label of its own object, when enabled
 * and whenever the language changes. A change of chapter alone doesn't refresh it; the new name
 * appears at the next of these two.
 */
#include "game/ui/navigation/ChapterNamePresenter.h"

#include "core/app/di/DependencyContainer.h"
#include "core/presentation/localisation/LocalizationSystem.h"
#include "engine/SceneObject.h"
#include "engine/TypeBuilder.h"
#include "engine/graphics/TextLabel.h"
#include "game/progression/chapters/ProgressionManager.h"

namespace Morvane::Game {

REGISTER_TYPE(ChapterNamePresenter);

void ChapterNamePresenter::InjectDependencies(Core::DependencyContainer& container)
{
    LocalizatorBase::InjectDependencies(container);
    container.Resolve(_progressionManager);
}

void ChapterNamePresenter::OnLocalizationChanged()
{
    const auto chapter = _progressionManager->GetCurrentChapterData();
    GetObject().Get<Engine::TextLabel>()->SetText(GetLocalizationSystem().Localize(chapter->GetChapterName(), this));
}

}
