#pragma once

#include "core/app/BaseBehaviour.h"

namespace Morvane::Core {

/// Keeps the screen awake once `_screenSleepEnabled` is off. Else it sleeps when the player's system says so.
class ScreenSleepController final : public BaseBehaviour {
public:
    static void Describe(Engine::TypeBuilder<ScreenSleepController>& type);

private:
    void OnWake() override;

    bool _screenSleepEnabled = true;
};

}
