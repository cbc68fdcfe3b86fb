#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/controls/GameControlsMode.h"
#include "core/app/di/IDisposable.h"
#include "core/app/di/IInitable.h"
#include "core/app/di/IInjectable.h"
#include "core/app/general/Token.h"

namespace Morvane::Core {

class GameControlsSystem;

/// Gives its scene a controls context of its own, named after the scene, for as long as the scene's objects live.
class GameControlsContextHandler final : public BaseBehaviour,
                                         public IInjectable,
                                         public IInitable,
                                         public IDisposable {
public:
    static void Describe(Engine::TypeBuilder<GameControlsContextHandler>& type);

private:
    void InjectDependencies(DependencyContainer& container) override;
    void Init() override;
    void Dispose() override { _contextHandle.Release(); }

    GameControlsModeRef _initialMode;

    Engine::Ref<GameControlsSystem> _controlsSystem;
    Token _contextHandle;
};

}
