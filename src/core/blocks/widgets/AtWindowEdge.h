#pragma once

#include "core/app/BaseBehaviour.h"

namespace Morvane::Core {

/// Keeps what is anchored to a side of the game's screen at the window's edge instead.
class AtWindowEdge final : public BaseBehaviour {
    void OnEnabled() override { Place(); }
    void OnLateUpdate() override;
    void Place();

    float _shift = 0; ///< from its place on the game's screen
    uint32_t _displayVersion = 0;
};

}
