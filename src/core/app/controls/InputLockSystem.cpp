/*
 * Combines any number of locks into one list of touchable targets. A change to the locks, covers,
 * exemptions or camera gestures runs Update, which rebuilds the list from nothing, limits the
 * pointers to the targets' objects and makes this system the delegate of the gestures concerned.
 * Those are then judged by IsAllowed before they receive or begin anything.
 */
#include "core/app/controls/InputLockSystem.h"

#include "core/app/di/DependencyContainer.h"
#include "engine/SceneObject.h"
#include "engine/TypeBuilder.h"
#include "engine/input/Pointers.h"

#include <algorithm>

namespace Morvane::Core {

REGISTER_TYPE(InputLockSystem);
REGISTER_TYPE(InputLockExemption);
REGISTER_TYPE(InputLockCameraAgent);

Token InputLockSystem::LockTargets(Targets allowedTargets)
{
    // Locks and covers draw from one counter, so a smaller number means an older one.
    const int lock = _nextLock++;
    _locks.Add(lock, std::move(allowedTargets));
    Update();
    return Token([system = Engine::Ref(this), lock] {
        if (!system)
            return;
        system->_locks.Remove(lock);
        system->Update();
    });
}

Token InputLockSystem::CoverTargets()
{
    const int cover = _nextLock++;
    _covers.insert(cover);
    Update();
    return Token([system = Engine::Ref(this), cover] {
        if (!system)
            return;
        system->_covers.erase(cover);
        system->Update();
    });
}

void InputLockSystem::Exempt(Engine::Component& target)
{
    std::erase(_exempt, nullptr);
    _exempt.emplace_back(target);
    Update();
}

void InputLockSystem::RegisterCameraGestures(const std::vector<Engine::Ref<Engine::Gesture>>& gestures)
{
    _cameraGestures.insert(_cameraGestures.end(), gestures.begin(), gestures.end());
    Update();
}

void InputLockSystem::UnregisterCameraGestures(const std::vector<Engine::Ref<Engine::Gesture>>& gestures)
{
    for (const auto& gesture : gestures)
        std::erase(_cameraGestures, gesture);
    Update();
}

bool InputLockSystem::IsAllowed(const Engine::Gesture& gesture) const
{
    return !_allowed || std::ranges::any_of(*_allowed, [&](const auto& each) { return each == &gesture; });
}

std::optional<InputLockSystem::Targets> InputLockSystem::CollectAllowedByAll() const
{
    std::optional<Targets> allowed;
    for (const auto& [lock, targets] : _locks) {
        // The highest cover number is the newest cover, and it suspends the older locks that name
        // targets; a lock without targets still binds. With lock 0, cover 1 and lock 2, where both
        // locks name targets, only lock 2 counts until the cover goes.
        const bool isCovered = !targets.empty() && !_covers.empty() && lock < *_covers.rbegin();
        if (isCovered)
            continue;
        if (!allowed)
            allowed = targets;
        else
            std::erase_if(
                *allowed, [&](const auto& each) { return std::ranges::find(targets, each) == targets.end(); });
    }
    // An empty list means that nothing may be touched, and exemptions must not reopen that.
    if (allowed && !allowed->empty())
        allowed->insert(allowed->end(), _exempt.begin(), _exempt.end());
    // Update dereferences each target, so empty references have to be gone by then.
    if (allowed)
        std::erase(*allowed, nullptr);
    return allowed;
}

void InputLockSystem::Update()
{
    _allowed = CollectAllowedByAll();
    const auto targets = _allowed.value_or(Targets());
    auto& pointers = Engine::World::Current().GetSystem<Engine::Pointers>();
    if (!_allowed) {
        pointers.ClearExclusive();
    } else {
        std::vector<Engine::Ref<Engine::SceneObject>> objects;
        for (const auto& target : targets)
            objects.emplace_back(target->GetObject());
        pointers.SetExclusive(std::move(objects));
    }

    // Released first, since a gesture that is not collected again would otherwise go on asking
    // this system.
    for (const auto& gesture : _asking)
        if (gesture)
            gesture->SetDelegate({});
    _asking = _cameraGestures;
    // Gestures higher up are collected so that they can be refused: unless they are targets
    // themselves, IsAllowed says no.
    for (const auto& target : targets) // touches reach the objects above theirs too
        for (const auto* object = &target->GetObject(); object; object = object->GetParent())
            for (const auto& gesture : object->GetAll<Engine::Gesture>())
                _asking.push_back(gesture);
    for (const auto& gesture : _asking)
        if (gesture)
            gesture->SetDelegate(this);
}

void InputLockExemption::InjectDependencies(DependencyContainer& container)
{
    container.Resolve<InputLockSystem>()->Exempt(*this);
}

void InputLockCameraAgent::InjectDependencies(DependencyContainer& container) { container.Resolve(_inputLockSystem); }

void InputLockCameraAgent::OnWake() { _inputLockSystem->RegisterCameraGestures(GetObject().GetAll<Engine::Gesture>()); }

void InputLockCameraAgent::OnDestroyed()
{
    // Unlike in OnWake, the system may already be gone here.
    if (_inputLockSystem)
        _inputLockSystem->UnregisterCameraGestures(GetObject().GetAll<Engine::Gesture>());
}

}
