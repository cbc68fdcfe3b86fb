#pragma once

#include "core/app/BaseBehaviour.h"
#include "engine/Vector.h"

namespace Morvane::Game {

/// Draws its object back into a box whenever it has left that.
class TransformLimiter final : public Core::BaseBehaviour {
public:
    static void Describe(Engine::TypeBuilder<TransformLimiter>& type);

private:
    void OnUpdate() override;

    Engine::Vector3 _topLimit; ///< below its parent, as the other one
    Engine::Vector3 _bottomLimit;
    float _speed = 1; ///< units in a second
};

}
