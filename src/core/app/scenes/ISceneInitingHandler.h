#pragma once

namespace Morvane::Core {

/// A component on the object of a scene's context root. Told that the scene comes up before any context wakes.
class ISceneInitingHandler {
public:
    virtual ~ISceneInitingHandler() = default;
    virtual void OnSceneIniting() = 0;
};

}
