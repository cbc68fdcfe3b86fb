#pragma once

#include "game/ui/items/BaseCountedItemVariableIntPresenter.h"

namespace Morvane::Engine {
class ClipPlayer;
}

namespace Morvane::Game {

/// Lets a counter answer whenever its number changes: the clip player beside it plays its clip.
class CountedItemAnimationPresenter final : public BaseCountedItemVariableIntPresenter {
private:
    void InitInternal() override;
    void UpdatePresenter(int newValue, int currentValue) override;

    Engine::Ref<Engine::ClipPlayer> _animation;
};

}
