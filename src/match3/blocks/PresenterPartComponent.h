#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInjectable.h"

namespace Morvane::Core {
class Instantiator;
}

namespace Morvane::Match3 {

/// On a part of a view that others may take out of it: it goes with the view all the same.
class PresenterPartComponent final : public Core::BaseBehaviour, public Core::IInjectable {
private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void OnWake() override;
    void OnUpdate() override;

    Engine::Ref<Core::Instantiator> _instantiator;
    Engine::Ref<Engine::SceneObject> _parent;
};

}
