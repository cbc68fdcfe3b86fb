#pragma once

#include "core/app/BaseBehaviour.h"
#include "engine/content/WiredEvent.h"

namespace Morvane::Core {

/// Hands an event of a clip on to whatever content has wired.
class AnimationEventsTrigger final : public BaseBehaviour {
public:
    static void Describe(Engine::TypeBuilder<AnimationEventsTrigger>& type);

    void OnEventOccured() { _events.Raise(); }

private:
    Engine::WiredEvent<> _events;
};

}
