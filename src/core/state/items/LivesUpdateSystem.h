#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInitable.h"
#include "core/app/di/IInjectable.h"
#include "core/state/items/Lives.h"

namespace Morvane::Core {

class CountedItemInstanceContainer;
class LivesInstance;

/// Lets the lives come back while the game runs, and be counted on the screen.
class LivesUpdateSystem final : public BaseBehaviour, public IInjectable, public IInitable {
private:
    void InjectDependencies(DependencyContainer& container) override;
    void Init() override;
    void OnUpdate() override;

    Engine::AssetRef<Lives> _lives;
    Engine::Ref<CountedItemInstanceContainer> _countedItemInstanceContainer;
    Engine::Ref<LivesInstance> _livesInstance;
};

}
