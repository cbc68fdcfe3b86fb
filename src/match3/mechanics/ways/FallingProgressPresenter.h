#pragma once

#include "core/app/di/IInjectable.h"
#include "match3/board/chip/ChipMovementType.h"
#include "match3/board/views/ChipViewPart.h"

#include <string>

namespace Morvane::Core {
class Instantiator;
}
namespace Morvane::Engine {
class ClipPlayer;
}

namespace Morvane::Match3 {

class CellComponent;
class GravitySystem;

/// On the view of a chip that has to fall out of the board: it is glad whenever it has come nearer to its exit.
class FallingProgressPresenter final : public ChipViewPart, public Core::IInjectable {
public:
    static void Describe(Engine::TypeBuilder<FallingProgressPresenter>& type);

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void Listen(ChipComponent& chip) override;

    void OnMoved(ChipComponent& chip);
    int CountRowsBelow(CellComponent& cell) const;

    Engine::Ref<Engine::ClipPlayer> _player;
    std::string _nearerAnimation = "hop";
    Engine::Ref<Engine::SceneObject> _nearerEffect;

    Engine::Ref<Core::Instantiator> _instantiator;
    Engine::Ref<GravitySystem> _gravitySystem;
    Engine::Ref<CellComponent> _restingPlace; ///< the last one
};

}
