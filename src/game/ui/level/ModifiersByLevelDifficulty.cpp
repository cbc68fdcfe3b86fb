/*
 * Adapts scene objects to the difficulty of the current level. The shared base asks the level info
 * provider each time it is enabled and passes the difficulty to the virtual Show, where the
 * subclasses switch an object, update a condition or swap a picture. Nothing here listens for a
 * change of level, so a new difficulty is noticed at the next enabling.
 */
#include "game/ui/level/ModifiersByLevelDifficulty.h"

#include "core/app/di/DependencyContainer.h"
#include "engine/TypeBuilder.h"
#include "engine/graphics/Picture.h"
#include "engine/ui/Image.h"
#include "match3/levels/CurrentLevelInfo.h"
#include "match3/levels/ICurrentLevelInfoProvider.h"
#include "match3/levels/Level.h"

#include <algorithm>
#include <utility>

namespace Morvane::Game {

REGISTER_TYPE(ActivitySetterByLevelDifficulty);
REGISTER_TYPE(ConditionByLevelDifficulty);
REGISTER_TYPE(ImageModifierByLevelDifficulty);

void BaseLevelDifficultyPresenter::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_levelInfoProvider);
}

void BaseLevelDifficultyPresenter::OnEnabled()
{
    // Without level info Show isn't called, and whatever an earlier Show has set stays as it is.
    if (const auto info = _levelInfoProvider->GetCurrentLevelInfo())
        Show(info->Level->GetDifficulty());
}

bool BaseLevelDifficultyPresenter::Contains(
    const LevelDifficulties& difficulties, const Engine::AssetRef<Match3::LevelDifficulty>& difficulty)
{
    return std::ranges::find(difficulties, difficulty) != difficulties.end();
}

void ActivitySetterByLevelDifficulty::Describe(Engine::TypeBuilder<ActivitySetterByLevelDifficulty>& type)
{
    type.Field("_target", &ActivitySetterByLevelDifficulty::_target)
        .Field("_targetDiffuculties", &ActivitySetterByLevelDifficulty::_targetDiffuculties);
}

void ActivitySetterByLevelDifficulty::Show(const Engine::AssetRef<Match3::LevelDifficulty>& difficulty)
{
    // An empty list contains nothing, so it switches the target off at any difficulty.
    _target->SetActive(Contains(_targetDiffuculties, difficulty));
}

void ConditionByLevelDifficulty::Describe(Engine::TypeBuilder<ConditionByLevelDifficulty>& type)
{
    type.Field("_targetDiffuculties", &ConditionByLevelDifficulty::_targetDiffuculties);
}

void ConditionByLevelDifficulty::Show(const Engine::AssetRef<Match3::LevelDifficulty>& difficulty)
{
    const bool shouldBeActive = Contains(_targetDiffuculties, difficulty);
    // The new value is stored before the event is raised, so a listener that asks ShouldBeActive
    // gets the new answer. The flag starts as false: a first difficulty outside the list raises
    // nothing.
    if (std::exchange(_shouldBeActive, shouldBeActive) != shouldBeActive)
        ShouldBeActiveChanged.Raise();
}

void ImageModifierByLevelDifficulty::ImageSettings::Describe(Engine::TypeBuilder<ImageSettings>& type)
{
    type.Field("_diffuculties", &ImageSettings::Difficulties).Field("_sprite", &ImageSettings::Picture);
}

void ImageModifierByLevelDifficulty::Describe(Engine::TypeBuilder<ImageModifierByLevelDifficulty>& type)
{
    type.Field("_settings", &ImageModifierByLevelDifficulty::_settings);
}

void ImageModifierByLevelDifficulty::Show(const Engine::AssetRef<Match3::LevelDifficulty>& difficulty)
{
    // Order matters: if entries 0 and 2 both list the difficulty, entry 0 gives the picture.
    const auto fitting = std::ranges::find_if(
        _settings, [&](const auto& settings) { return Contains(settings.Difficulties, difficulty); });
    // If no entry fits, the image keeps its present picture, even one set by an earlier Show.
    if (fitting != _settings.end())
        GetObject().Get<Engine::Image>()->SetPicture(fitting->Picture);
}

}
