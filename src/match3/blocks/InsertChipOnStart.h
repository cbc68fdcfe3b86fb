#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInjectable.h"

namespace Morvane::Core {
class Instantiator;
}

namespace Morvane::Match3 {

/// Puts a chip of a given kind into the chip that it sits on.
class InsertChipOnStart final : public Core::BaseBehaviour, public Core::IInjectable {
public:
    static void Describe(Engine::TypeBuilder<InsertChipOnStart>& type);

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void OnStart() override;

    Engine::Ref<Engine::SceneObject> _chip;

    Engine::Ref<Core::Instantiator> _instantiator;
};

}
