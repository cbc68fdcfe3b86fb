#pragma once

#include "game/care/CarePanel.h"

namespace Morvane::Game {

/// Shows how much of a care game is done.
class CareBar final : public CarePanel {
public:
    /// From 0 to 1; 0 while the bar is not there.
    float GetValue() const;
    void SetValue(float value);
};

}
