#pragma once

#include "engine/Ref.h"
#include "engine/Vector.h"

namespace Morvane::Engine {
class Transform;
template <class T>
class TypeBuilder;
}

namespace Morvane::Game {

/// Makes every cluster of bubbles look different.
class BubbleShapes final {
public:
    static void Describe(Engine::TypeBuilder<BubbleShapes>& type);

    /// Turns the cluster, and gives each bubble a size of its own. The light still comes from above.
    void Randomize() const;

private:
    Engine::Ref<Engine::Transform> _bubblesContainer; ///< holds a place for each bubble, with the bubble below it
    Engine::Vector2 _randomScaleDeltaRange { 1, 1 };
};

}
