#pragma once

namespace Morvane::Engine {
class SceneObject;
}

namespace Morvane::Core {

/// A component that switches objects on and off itself; the instantiator leaves those asleep.
class IManualObjectActivityHandler {
public:
    virtual ~IManualObjectActivityHandler() = default;
    virtual bool IsHandled(const Engine::SceneObject& object) const = 0;
};

}
