#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IDisposable.h"
#include "core/app/di/IInitable.h"
#include "core/app/di/IInjectable.h"
#include "core/app/di/IObjectLifetimeOrderProvider.h"
#include "match3/levels/Level.h"

#include <memory>
#include <vector>

namespace Morvane::Core {
class Instantiator;
}

namespace Morvane::Match3 {

class RequirementInstance;

/// Base of what keeps one of the level's two lists of requirements.
class LevelRequirementsSystem : public Core::BaseBehaviour,
                                public Core::IInjectable,
                                public Core::IInitable,
                                public Core::IDisposable,
                                public Core::IObjectLifetimeOrderProvider {
protected:
    using Instances = std::vector<std::shared_ptr<RequirementInstance>>;
    using List = const Level::Requirements& (Level::*)() const;

    explicit LevelRequirementsSystem(List list)
        : _list(list)
    {
    }

    /// In the level's order.
    const Instances& GetInstances() const { return _instances; }

private:
    /// Before everybody who asks for them in his own `Init`.
    Core::LifetimeOrder GetOrder() const override { return Core::LifetimeOrder::AskedInInit; }
    void InjectDependencies(Core::DependencyContainer& container) override;
    void Init() override;
    void Dispose() override;

    const List _list;
    Engine::Ref<Core::Instantiator> _instantiator;
    Engine::AssetRef<Level> _level; ///< keeps what the instances are made from
    Instances _instances;
};

}
