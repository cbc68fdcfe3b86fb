#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInjectable.h"

namespace Morvane::Game {

class PetManager;

/// Beside a stream of hair: lets it be that of the pet at home.
class LooseHair final : public Core::BaseBehaviour, public Core::IInjectable {
private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void OnEnabled() override;

    Engine::Ref<PetManager> _petManager;
};

}
