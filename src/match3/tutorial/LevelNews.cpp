#include "match3/tutorial/LevelNews.h"

#include "core/app/di/DependencyContainer.h"
#include "core/presentation/localisation/LocalizationSystem.h"
#include "core/state/State.h"
#include "core/state/saves/SaveGroup.h"
#include "engine/TypeBuilder.h"
#include "match3/levels/ICurrentLevelInfoProvider.h"

#include <utility>

namespace Morvane::Match3 {

REGISTER_TYPE(LevelNews);

void LevelNews::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_localization, _saveGroup, _currentLevel);
}

void LevelNews::Init() { _saveGroup->RegisterSynchronizable("LevelNews", *this); }

void LevelNews::Sync(Core::State& state) { state.Sync("ToldLevel", _toldLevel, ""); }

void LevelNews::OnEnabled()
{
    const auto text = FindText();
    const auto level = _currentLevel->GetCurrentLevelReference().GetAssetGuid();
    if (!text.empty() && std::exchange(_toldLevel, level) != level)
        Tell(text);
}

std::string LevelNews::FindText() const
{
    const std::string& level = _currentLevel->GetCurrentLevelReference().GetName();
    const std::string id = "tutorial." + level.substr(level.rfind('/') + 1);
    const auto text = _localization->Localize(id, this);
    return text == id ? "" : text;
}

}
