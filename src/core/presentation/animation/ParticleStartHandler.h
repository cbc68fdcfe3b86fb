#pragma once

#include "core/app/BaseBehaviour.h"
#include "engine/animation/Tween.h"

namespace Morvane::Core {

/// Base of what goes along with the first of the particles beside it, whenever they are switched on.
class ParticleStartHandler : public BaseBehaviour {
private:
    void OnEnabled() final;
    void OnDisabled() final { _start.Cancel(); }

    virtual void OnParticlesStarted() = 0;

    Engine::Tween _start;
};

}
