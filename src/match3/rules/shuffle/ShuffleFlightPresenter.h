#pragma once

#include "core/app/BaseBehaviour.h"
#include "engine/Vector.h"

namespace Morvane::Core {
class MovementSequence;
}

namespace Morvane::Match3 {

class ChipComponent;

/// Flies a copy of a chip's view across the board. When another chip lies where it lands, it turns over on its way and
/// lands as that one. The views of the chips themselves are hidden meanwhile.
class ShuffleFlightPresenter final : public Core::BaseBehaviour {
public:
    /// From where this object stands.
    void Move(ChipComponent& flying, Engine::Vector3 end, ChipComponent& landing);

private:
    Engine::Ref<Engine::SceneObject> AddCopy(ChipComponent& chip);
    void TurnOver(Core::MovementSequence&, float part);
    void Land();

    Engine::Ref<ChipComponent> _landing;
    Engine::Ref<Engine::SceneObject> _front;
    Engine::Ref<Engine::SceneObject> _back;
};

}
