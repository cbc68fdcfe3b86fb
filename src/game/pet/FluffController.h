#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInjectable.h"
#include "engine/Curve.h"
#include "engine/Routine.h"

namespace Morvane::Core {
class Instantiator;
class SimpleAnimation;
}

namespace Morvane::Engine {
class SpriteRenderer;
}

namespace Morvane::Game {

class PetBody;
class PetFluffContainer;

/// A tuft of long fur. It sticks to its place on the pet's skin until it is cut off.
class FluffController final : public Core::BaseBehaviour, public Core::IInjectable {
public:
    static void Describe(Engine::TypeBuilder<FluffController>& type);

    /// The curve tells how long it is by how much the skin looks up there: from -1 to 1.
    void Initialize(
        size_t vertex, PetBody& body, PetFluffContainer& container, const Engine::Curve& scaleCurve, float leaning);

    /// It falls off and fades. Counted as gone only after that.
    void Remove();
    bool IsRemoved() const { return _isRemoved; }

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void OnLateUpdate() override { Follow(); }
    void OnDestroyed() override;

    void Follow();
    bool IsCovered();
    Engine::Routine FallOff();

    Engine::Ref<Core::SimpleAnimation> _simpleAnimation;
    Engine::Ref<Engine::SceneObject> _burst; ///< loose hair that flies where it is cut
    Engine::Ref<Engine::SpriteRenderer> _hair;
    int _orderBehindPet = 0; ///< while its place is not seen

    Engine::Ref<Core::Instantiator> _instantiator;
    Engine::Ref<PetBody> _body;
    Engine::Ref<PetFluffContainer> _container;
    size_t _vertex = 0;
    float _leaning = 0; ///< degrees away from the skin's own direction
    int _order = 0; ///< in front of the pet
    size_t _frames = 0;
    uint32_t _seenPose = 0; ///< in which it was looked whether something covers the tuft
    bool _isCovered = false;
    bool _isOnCanvas = false; ///< the pet is one in a popup or at the board
    bool _isRemoved = false;
};

}
