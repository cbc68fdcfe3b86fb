/*
 * Lets the pet speak a text that belongs to the current level. Enabling starts TellNews, which
 * waits until the activity control is unlocked, finds the text by the level's name and speaks it
 * unless this level was the last one told. That level's id is synchronised through the save group.
 */
#include "match3/tutorial/LevelNews.h"

#include "core/app/controls/GameControlsSystem.h"
#include "core/app/di/DependencyContainer.h"
#include "core/presentation/localisation/LocalizationSystem.h"
#include "core/state/State.h"
#include "core/state/saves/SaveGroup.h"
#include "engine/TypeBuilder.h"
#include "match3/levels/ICurrentLevelInfoProvider.h"

#include <utility>

namespace Morvane::Match3 {

REGISTER_TYPE(LevelNews);

void LevelNews::Describe(Engine::TypeBuilder<LevelNews>& type)
{
    type.Base<PetLine>().Field("_activityControl", &LevelNews::_activityControl);
}

void LevelNews::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_controlsSystem, _localization, _saveGroup, _currentLevel);
}

void LevelNews::Init() { _saveGroup->RegisterSynchronizable("LevelNews", *this); }

void LevelNews::Sync(Core::State& state) { state.Sync("ToldLevel", _toldLevel, ""); }

void LevelNews::OnEnabled() { Start(TellNews()); }

Engine::Routine LevelNews::TellNews()
{
    co_await Engine::Until(
        [this] { return _controlsSystem->IsControlInState(_activityControl, Core::GameControl::State::Unlocked); });
    const auto text = FindText();
    const auto level = _currentLevel->GetCurrentLevelReference().GetAssetGuid();
    // A level without a text fails the first test and leaves _toldLevel as it was. Otherwise the
    // exchange stores the new id and compares the old one in a single step.
    if (!text.empty() && std::exchange(_toldLevel, level) != level)
        Tell(text);
}

std::string LevelNews::FindText() const
{
    const std::string& level = _currentLevel->GetCurrentLevelReference().GetName();
    // Takes what follows the last slash: "levels/12" gives "tutorial.12". Without a slash rfind
    // returns npos, and adding one wraps to 0, so the whole name is used.
    const std::string id = "tutorial." + level.substr(level.rfind('/') + 1);
    const auto text = _localization->Localize(id, this);
    // Getting the id itself back counts as having no text.
    return text == id ? "" : text;
}

}
