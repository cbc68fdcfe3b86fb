/*
 * Shows a quest's icon and name by copying them from its asset into components on the same object.
 * UpdateModel does the work in both presenters, and the image or label must already be there.
 */
#include "game/ui/quests/QuestPresenters.h"

#include "core/app/di/DependencyContainer.h"
#include "core/presentation/localisation/LocalizationSystem.h"
#include "engine/graphics/TextLabel.h"
#include "engine/ui/Image.h"

namespace Morvane::Game {

REGISTER_TYPE(QuestIconPresenter);
REGISTER_TYPE(QuestNamePresenter);
REGISTER_TYPE(QuestPriceProxy);

void QuestIconPresenter::UpdateModel()
{
    GetObject().Get<Engine::Image>()->SetPicture(GetSourceModel()->GetAsset()->GetQuestIcon());
}

void QuestNamePresenter::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_localizationSystem);
}

void QuestNamePresenter::UpdateModel()
{
    const auto& name = GetSourceModel()->GetAsset()->GetDisplayName();
    // The asset's display name serves as the key for localisation, not as the final text.
    GetObject().Get<Engine::TextLabel>()->SetText(_localizationSystem->Localize(name, this));
}

}
