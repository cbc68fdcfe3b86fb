#pragma once

#include "core/app/BaseBehaviour.h"
#include "engine/Event.h"

namespace Morvane::Game {

/// A round place that tells when the thing that it waits for has come into it.
class PrepareFoodBlenderCollisionZoneHelper final : public Core::BaseBehaviour {
public:
    static void Describe(Engine::TypeBuilder<PrepareFoodBlenderCollisionZoneHelper>& type);

    Engine::Event<> Entered;

    void WaitFor(Engine::Ref<Engine::Transform> thing) { _thing = std::move(thing); }

private:
    void OnUpdate() override;

    float _radius = 1; ///< in the world

    Engine::Ref<Engine::Transform> _thing;
};

}
