#pragma once

#include "match3/board/start/Match3ModeStep.h"

namespace Morvane::Match3 {

/// Lets the player play: switches on the board's inputs and its controls mode, for the rest of the level.
class EnableMatch3ModeAction final : public Match3ModeStep {
public:
    static void Describe(Engine::TypeBuilder<EnableMatch3ModeAction>& type);

private:
    Engine::Routine Prepare() override;

    float _delay = 1;
};

}
