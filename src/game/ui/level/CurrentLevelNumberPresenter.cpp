/*
 * Writes the current level's number, the size of its pack and its name to the label. Enabling, a
 * change of the level info and a change of the localization all lead to OnLocalizationChanged,
 * which builds the whole text anew.
 */
#include "game/ui/level/CurrentLevelNumberPresenter.h"

#include "core/app/di/DependencyContainer.h"
#include "core/presentation/localisation/LocalizationSystem.h"
#include "engine/FormatText.h"
#include "engine/TypeBuilder.h"
#include "engine/graphics/TextLabel.h"
#include "match3/levels/ICurrentLevelInfoProvider.h"
#include "match3/levels/Level.h"
#include "match3/levels/LevelPack.h"

namespace Morvane::Game {

REGISTER_TYPE(CurrentLevelNumberPresenter);

void CurrentLevelNumberPresenter::Describe(Engine::TypeBuilder<CurrentLevelNumberPresenter>& type)
{
    type.Field("_format", &CurrentLevelNumberPresenter::_format)
        .Field("_formatAtEnd", &CurrentLevelNumberPresenter::_formatAtEnd)
        .Field("_levelNumberOffset", &CurrentLevelNumberPresenter::_levelNumberOffset);
}

void CurrentLevelNumberPresenter::InjectDependencies(Core::DependencyContainer& container)
{
    LocalizatorBase::InjectDependencies(container);
    container.Resolve(_levelInfoProvider);
}

void CurrentLevelNumberPresenter::OnEnabled()
{
    _levelInfoProvider->CurrentLevelInfoChanged.Add(
        WhileEnabled(this), &CurrentLevelNumberPresenter::OnLocalizationChanged);
    // The event reports later changes, so the first text has to be written here.
    OnLocalizationChanged();
}

void CurrentLevelNumberPresenter::OnLocalizationChanged()
{
    const auto info = _levelInfoProvider->GetCurrentLevelInfo();
    if (!info)
        return;
    // Without a pack this is 0, which an index from 0 on cannot match, so _format is used. In a
    // pack of 40, index 39 gives 40 == 40 and takes _formatAtEnd, if that is set.
    const size_t levels = info->Pack ? info->Pack->GetLevels().size() : 0;
    const bool isAtEnd = !_formatAtEnd.empty() && size_t(info->Index) + 1 == levels;
    const auto& texts = GetLocalizationSystem();
    const auto format = texts.Localize(isAtEnd ? _formatAtEnd : _format, this);
    const auto name = texts.Localize("levels." + info->Level->GetName(), this);
    // With the default offset of 1, index 0 is shown as 1.
    GetObject().Get<Engine::TextLabel>()->SetText(
        Engine::FormatText(format, info->Index + _levelNumberOffset, levels, name));
}

}
