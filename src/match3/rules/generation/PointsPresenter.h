#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInjectable.h"

#include <vector>

namespace Morvane::Core {
class Instantiator;
}

namespace Morvane::Match3 {

/// Places for a number of small pictures.
class PointsPresenter final : public Core::BaseBehaviour, public Core::IInjectable {
public:
    static void Describe(Engine::TypeBuilder<PointsPresenter>& type);

    /// Puts a copy of each template on its place, as long as there are places.
    void Activate(const std::vector<Engine::Ref<Engine::SceneObject>>& views);

private:
    void InjectDependencies(Core::DependencyContainer& container) override;

    std::vector<Engine::Ref<Engine::SceneObject>> _points;
    Engine::Ref<Core::Instantiator> _instantiator;
};

}
