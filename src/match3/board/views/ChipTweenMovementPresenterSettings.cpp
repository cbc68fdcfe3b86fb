/*
 * Registers the settings type and ties its fields to the names that the engine knows them by. The
 * values are then read through the getters of the class.
 */
#include "match3/board/views/ChipTweenMovementPresenterSettings.h"

#include "engine/TypeBuilder.h"

namespace Morvane::Match3 {

REGISTER_TYPE(ChipTweenMovementPresenterSettings);

void ChipTweenMovementPresenterSettings::Describe(Engine::TypeBuilder<ChipTweenMovementPresenterSettings>& type)
{
    // The names are plain strings and don't follow the members: renaming a member leaves its
    // string valid, while changing a string breaks the tie to data kept under it.
    type.Field("_movingTime", &ChipTweenMovementPresenterSettings::_movingTime)
        .Field("_chipAboveScale", &ChipTweenMovementPresenterSettings::_chipAboveScale)
        .Field("_chipUnderScale", &ChipTweenMovementPresenterSettings::_chipUnderScale)
        .Field("_easing", &ChipTweenMovementPresenterSettings::_easing)
        .Field("_returnEasing", &ChipTweenMovementPresenterSettings::_returnEasing)
        .Field("_scaleEasing", &ChipTweenMovementPresenterSettings::_scaleEasing)
        .Field("_chipMovementType", &ChipTweenMovementPresenterSettings::_chipMovementType);
}

}
