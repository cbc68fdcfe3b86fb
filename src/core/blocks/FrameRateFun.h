#pragma once

#include "core/app/BaseBehaviour.h"

namespace Morvane::Core {

/// Shows how the game feels on a slow device, as long as it is enabled.
class FrameRateFun final : public BaseBehaviour {
    void OnUpdate() override;
};

}
