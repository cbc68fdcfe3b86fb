/*
 * Prepares the briefing in Init: equipped boosters are taken off, then each goal of the current
 * level is looked up in a factory for a game mode to enable. The tokens of the enabled modes are
 * kept in _modes until Dispose clears them.
 */
#include "game/ui/level/MissionBriefingPopup.h"

#include "core/app/controls/GameControlsSystem.h"
#include "core/app/di/DependencyContainer.h"
#include "engine/TypeBuilder.h"
#include "match3/levels/ICurrentLevelInfoProvider.h"
#include "match3/levels/Level.h"
#include "match3/presentation/hud/BriefingPopupGameModeFactory.h"
#include "match3/specials/boosters/EquippedChipBoosters.h"

namespace Morvane::Game {

REGISTER_TYPE(MissionBriefingPopup);

void MissionBriefingPopup::Describe(Engine::TypeBuilder<MissionBriefingPopup>& type)
{
    type.Base<Popup>().Field("_briefingPopupGameModeFactory", &MissionBriefingPopup::_briefingPopupGameModeFactory);
}

void MissionBriefingPopup::InjectDependencies(Core::DependencyContainer& container)
{
    Popup::InjectDependencies(container);
    container.Resolve(_gameControlsSystem, _levelInfoProvider, _equippedChipBoosters);
}

void MissionBriefingPopup::Init()
{
    Popup::Init();
    // Comes before the early return, so boosters are cleared even when there is no level info or
    // no factory.
    _equippedChipBoosters->UnequipAll();
    const auto info = _levelInfoProvider->GetCurrentLevelInfo();
    if (!info || !info->Level || !_briefingPopupGameModeFactory)
        return;
    // Goals for which the factory has no mode are skipped.
    for (const auto& goal : info->Level->GetGoals())
        if (const auto& mode = _briefingPopupGameModeFactory->GetMode(*goal))
            _modes.push_back(_gameControlsSystem->GetActiveContext().EnableMode(mode));
}

void MissionBriefingPopup::Dispose()
{
    Popup::Dispose();
    _modes.clear();
}

}
