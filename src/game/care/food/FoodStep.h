#pragma once

#include "engine/animation/Animator.h"
#include "engine/fsm/Fsm.h"
#include "game/care/CareStep.h"
#include "game/care/train/SwipeSide.h"

#include <string>

namespace Morvane::Game {

/// A step of cooking. The things of the kitchen are handed on in the machine's variables, and sleep until somebody
/// needs them.
class FoodStep : public CareStep {
protected:
    /// A part of the thing in that variable, or of what lies below it.
    template <class T>
    Engine::Ref<T> Find(const std::string& variable) const
    {
        const auto thing = GetMachine().GetVariable(variable);
        return thing ? thing->GetInChildren<T>() : nullptr;
    }
    /// Wakes a thing that sleeps and waits until it has come; one that is there is used as it is.
    static Engine::Routine Wake(Engine::SceneObject& thing, std::string shownState);

    /// The hint points at something until the player swipes that way.
    Engine::Routine WaitForSwipe(CareHint& hint, Engine::Transform& target, SwipeSide side, float minDistance);
};

}
