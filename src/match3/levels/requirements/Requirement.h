#pragma once

#include "core/app/BaseScriptableObject.h"
#include "core/app/controls/GameControlsMode.h"

#include <memory>

namespace Morvane::Core {
class Instantiator;
}

namespace Morvane::Engine {
class SceneObject;
}

namespace Morvane::Match3 {

class RequirementInstance;

/// What a designer asks of a level, its goal, or bounds it with, its limitation. How it stands in a running level is
/// known by its instance.
class Requirement : public Core::BaseScriptableObject {
public:
    /// What a change means for the level.
    enum class ModificationType {
        Changed = 0,
        Refilled = 1, ///< the limitation has room again
        LevelFailed = 2, ///< it has run out, and the level is lost
        LevelSucceeded = 3, ///< it has run out, and the level is won
    };

    static void Describe(Engine::TypeBuilder<Requirement>& type);

    virtual std::shared_ptr<RequirementInstance> CreateInstance(Core::Instantiator& instantiator) = 0;

    /// Template of a RequirementHelper, for instances that find none of their own.
    const Engine::Ref<Engine::SceneObject>& GetDefaultHelper() const { return _defaultHelperPrefab; }
    /// Whether the board stays in a zone as long as this goal has something to do there.
    bool IsUsedForZoneChecking() const { return _isUsedForZoneChecking; }
    /// Enabled from the start of the level; none for most.
    const Core::GameControlsModeRef& GetInitialGameMode() const { return _initialGameMode; }

private:
    Engine::Ref<Engine::SceneObject> _defaultHelperPrefab;
    bool _isUsedForZoneChecking = true;
    Core::GameControlsModeRef _initialGameMode;
};

}
