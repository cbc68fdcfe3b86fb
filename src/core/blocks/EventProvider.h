#pragma once

#include "core/app/BaseBehaviour.h"
#include "engine/Event.h"

namespace Morvane::Core {

/// Lets buttons and clips of the content raise an event for code.
class EventProvider final : public BaseBehaviour {
public:
    static void Describe(Engine::TypeBuilder<EventProvider>& type);

    void FireEvent() { EventFired.Raise(); }
    Engine::Event<> EventFired;
};

}
