#pragma once

#include "game/care/CarePanel.h"

#include <string>

namespace Morvane::Game {

/// Shows how many of some things the player has found.
class CareCounter final : public CarePanel {
public:
    static void Describe(Engine::TypeBuilder<CareCounter>& type);

    void SetCount(int count, int requiredCount);

private:
    std::string _counterFormat = "{0} / {1}";
};

}
