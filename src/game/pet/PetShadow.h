#pragma once

#include "core/app/BaseBehaviour.h"
#include "engine/Vector.h"

namespace Morvane::Game {

/// Lies on the floor below the pet that carries it, however that jumps and turns.
class PetShadow final : public Core::BaseBehaviour {
private:
    void OnStart() override;
    void OnLateUpdate() override;

    Engine::Vector3 _place; ///< on the floor
    uint32_t _seen = 0; ///< version of the pet's place
};

}
