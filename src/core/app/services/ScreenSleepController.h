#pragma once

#include "core/app/BaseBehaviour.h"

namespace Morvane::Core {

/// Keeps the screen bright, where the content wants that.
class ScreenSleepController final : public BaseBehaviour {
public:
    static void Describe(Engine::TypeBuilder<ScreenSleepController>& type);

private:
    void OnWake() override;

    bool _screenSleepEnabled = true;
};

}
