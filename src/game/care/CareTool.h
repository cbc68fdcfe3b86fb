#pragma once

#include "core/app/BaseBehaviour.h"
#include "engine/Routine.h"

namespace Morvane::Engine {
class Animator;
}

namespace Morvane::Game {

/// Something with which the player cares for the pet. The animator on its object lets it come by itself and go when it
/// is told to.
class CareTool : public Core::BaseBehaviour {
public:
    static void Describe(Engine::TypeBuilder<CareTool>& type);

    /// What the player should touch.
    Engine::Transform& GetUiTransformTarget() const { return *_uiTransformTarget; }

    /// Ends when it can be used.
    virtual Engine::Routine Show();
    /// From now on nothing that the player does moves it.
    virtual void PutDown() = 0;
    /// Ends when it can't be seen any more.
    virtual Engine::Routine Hide();

protected:
    Engine::Animator& GetAnimator() const { return *_animator; }

private:
    Engine::Ref<Engine::Animator> _animator;
    Engine::Ref<Engine::Transform> _uiTransformTarget;
};

}
