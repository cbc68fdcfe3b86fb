#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInitable.h"
#include "core/presentation/animation/ISimpleAnimationPlayer.h"
#include "engine/Routine.h"

namespace Morvane::Game {

/// The bubble in which the pet tells a need.
class TimedNeedPresenter final : public Core::BaseBehaviour, public Core::IInitable {
public:
    /// Comes, stays for a while, goes.
    Engine::Routine Present();
    void Hide();

private:
    void Init() override;
    Engine::Routine Play(Core::SimpleAnimationType type);
    Engine::Routine HideNow();

    Engine::Ref<Core::ISimpleAnimationPlayer> _simpleAnimationPlayer;
    bool _isDismissed = false;
};

}
