/*
 * Varies a cluster by turning its container at random and scaling each bubble by a random factor.
 */
#include "game/care/wash/BubbleShapes.h"

#include "engine/Random.h"
#include "engine/SceneObject.h"
#include "engine/Transform.h"
#include "engine/TypeBuilder.h"

namespace Morvane::Game {

void BubbleShapes::Describe(Engine::TypeBuilder<BubbleShapes>& type)
{
    type.Field("container", &BubbleShapes::_bubblesContainer)
        .Field("randomScaleDeltaRange", &BubbleShapes::_randomScaleDeltaRange);
}

void BubbleShapes::Randomize() const
{
    _bubblesContainer->SetLocalRotation(Engine::Quaternion::AroundView(float(Engine::Random::Range(0, 360))));
    for (const auto& place : _bubblesContainer->GetObject().GetChildren()) {
        // Each place must have a child, as the first one is taken unchecked.
        auto& bubble = place->GetChildren().front()->GetTransform();
        // Undoes the container's turn for the bubble itself, so only its place moves round.
        bubble.SetRotation({});
        bubble.SetLocalScale(bubble.GetLocalScale() *
            Engine::Random::Range(_randomScaleDeltaRange.X, _randomScaleDeltaRange.Y));
    }
}

}
