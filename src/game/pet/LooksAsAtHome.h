#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInjectable.h"
#include "core/app/invocation/DeferredInvocation.h"

namespace Morvane::Game {

class PetLikenesses;

/// Beside a pet's body in a popup or at the board: makes it look like the same pet at home.
class LooksAsAtHome final : public Core::BaseBehaviour, public Core::IInjectable {
    void InjectDependencies(Core::DependencyContainer& container) override;
    void OnEnabled() override;

    Engine::Ref<PetLikenesses> _likenesses;
    Core::Hold _skin; ///< what sticks to it follows it
};

}
