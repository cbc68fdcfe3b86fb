#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInjectable.h"
#include "core/app/general/Token.h"
#include "engine/OrderedMap.h"
#include "engine/input/Gesture.h"

#include <optional>
#include <set>
#include <vector>

namespace Morvane::Core {

/// Lets the player touch only certain things, or nothing at all, as long as somebody holds a lock. What several locks
/// allow is what all of them allow.
class InputLockSystem final : public BaseBehaviour, public Engine::IGestureDelegate {
public:
    using Targets = std::vector<Engine::Ref<Engine::Component>>;

    /// Without targets nothing can be touched. Of an object's gestures only those that are named may begin.
    Token LockTargets(Targets allowedTargets = {});
    /// For what opens over everything else and needs an answer: targets that have been named before bind nobody
    /// meanwhile.
    Token CoverTargets();

    /// It can be touched whenever a lock leaves anything to touch.
    void Exempt(Engine::Component& target);

    /// Gestures that need no object under the finger are held back too, as long as they are registered.
    void RegisterCameraGestures(const std::vector<Engine::Ref<Engine::Gesture>>& gestures);
    void UnregisterCameraGestures(const std::vector<Engine::Ref<Engine::Gesture>>& gestures);

private:
    bool MayReceive(const Engine::Gesture& gesture, const Engine::Pointer&) override { return IsAllowed(gesture); }
    bool MayBegin(const Engine::Gesture& gesture) override { return IsAllowed(gesture); }
    bool MayRunTogether(const Engine::Gesture&, const Engine::Gesture&) override { return true; }

    bool IsAllowed(const Engine::Gesture& gesture) const;
    void Update();
    std::optional<Targets> CollectAllowedByAll() const;

    int _nextLock = 0;
    Engine::OrderedMap<int, Targets> _locks;
    std::set<int> _covers; ///< numbered with the locks
    Targets _exempt;
    std::optional<Targets> _allowed; ///< by all locks; none while nothing is locked
    std::vector<Engine::Ref<Engine::Gesture>> _cameraGestures;
    std::vector<Engine::Ref<Engine::Gesture>> _asking; ///< have this system as their delegate
};

/// Whatever the player may need in the middle of a lesson, such as the way to the settings.
class InputLockExemption final : public BaseBehaviour, public IInjectable {
private:
    void InjectDependencies(DependencyContainer& container) override;
};

/// Puts the gestures of its object, the camera, under the lock.
class InputLockCameraAgent final : public BaseBehaviour, public IInjectable {
private:
    void InjectDependencies(DependencyContainer& container) override;
    void OnWake() override;
    void OnDestroyed() override;

    Engine::Ref<InputLockSystem> _inputLockSystem;
};

}
