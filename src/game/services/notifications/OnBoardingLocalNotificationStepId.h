#pragma once

#include "core/app/DataId.h"
#include "core/util/ScriptableObjectContainer.h"

namespace Morvane::Game {

/// Stands for a first step in the game to which the player may be called back.
class OnBoardingLocalNotificationStepId final : public Core::DataId { };

/// Those that saves may name.
class OnBoardingLocalNotificationStepIdContainer final
    : public Core::ScriptableObjectContainer<OnBoardingLocalNotificationStepId> { };

}
