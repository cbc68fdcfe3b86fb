#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IDisposable.h"
#include "core/app/di/IInitable.h"
#include "core/app/di/IInjectable.h"
#include "core/app/scenes/ISceneLoadable.h"

namespace Morvane::Core {

/// Gives the steps of the state machine beside it the life of components: injected, initialised, loaded, disposed,
/// state by state in the order of the design.
class FSMLifetimeHandler final : public BaseBehaviour,
                                 public IInjectable,
                                 public IInitable,
                                 public ISceneLoadable,
                                 public IDisposable {
private:
    void InjectDependencies(DependencyContainer& container) override;
    void Init() override;
    AsyncProcess Load() override;
    void Dispose() override;
};

}
