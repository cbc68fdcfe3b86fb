#pragma once

#include "core/app/BaseScriptableObject.h"

#include <string>

namespace Morvane::Core {

/// Names an event that code sends to state machines.
class EventId final : public BaseScriptableObject {
public:
    static void Describe(Engine::TypeBuilder<EventId>& type);

    const std::string& GetEventName() const { return _eventName; }

private:
    std::string _eventName;
};

}
