/*
 * Writes a gift's level number into a localised text. Each model update localises _format, fills
 * in LevelNumber and sets the result on the TextLabel of the same object, which has to have one.
 */
#include "game/ui/level/LevelPackRewardNumberPresenter.h"

#include "core/app/di/DependencyContainer.h"
#include "core/presentation/localisation/LocalizationSystem.h"
#include "engine/FormatText.h"
#include "engine/TypeBuilder.h"
#include "engine/graphics/TextLabel.h"

namespace Morvane::Game {

REGISTER_TYPE(LevelPackRewardNumberPresenter);

void LevelPackRewardNumberPresenter::Describe(Engine::TypeBuilder<LevelPackRewardNumberPresenter>& type)
{
    type.Field("_format", &LevelPackRewardNumberPresenter::_format);
}

void LevelPackRewardNumberPresenter::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_localizationSystem);
}

void LevelPackRewardNumberPresenter::UpdateModel()
{
    // If the text reads "Level {0}" and LevelNumber is 12, the label shows "Level 12".
    GetObject().Get<Engine::TextLabel>()->SetText(
        Engine::FormatText(_localizationSystem->Localize(_format, this), GetSourceModel()->LevelNumber));
}

}
