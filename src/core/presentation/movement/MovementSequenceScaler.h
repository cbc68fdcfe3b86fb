#pragma once

#include "core/app/BaseBehaviour.h"
#include "engine/Vector.h"

namespace Morvane::Engine {
template <class T>
class TypeBuilder;
}

namespace Morvane::Core {

class MovementSequence;

/// Lets the flying object beside it shrink or grow on its way, say to the size of the counter that it flies to.
class MovementSequenceScaler final : public BaseBehaviour {
public:
    static void Describe(Engine::TypeBuilder<MovementSequenceScaler>& type);

private:
    void OnEnabled() override;
    void OnUpdated(MovementSequence&, float part);

    Engine::Vector3 _startLocalScale = Engine::Vector3::One();
    Engine::Vector3 _finishLocalScale = Engine::Vector3::One();
};

}
