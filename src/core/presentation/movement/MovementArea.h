#pragma once

#include "core/app/BaseBehaviour.h"
#include "engine/Bounds.h"
#include "engine/ui/RectTransform.h"

namespace Morvane::Core {

/// Keeps flights within a rectangle of the screen.
class MovementArea final : public BaseBehaviour {
public:
    static void Describe(Engine::TypeBuilder<MovementArea>& type);

    /// Always holds the middle of the world too.
    Engine::Bounds CalculateBounds() const;
    /// The nearest point within.
    Engine::Vector3 FitToMovementArea(Engine::Vector3 point) const;

private:
    Engine::Ref<Engine::RectTransform> _area;
};

}
