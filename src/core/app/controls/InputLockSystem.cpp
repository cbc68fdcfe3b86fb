#include "core/app/controls/InputLockSystem.h"

#include "core/app/di/DependencyContainer.h"
#include "engine/SceneObject.h"
#include "engine/TypeBuilder.h"
#include "engine/input/Pointers.h"

#include <algorithm>

namespace Morvane::Core {

REGISTER_TYPE(InputLockSystem);
REGISTER_TYPE(InputLockCameraAgent);

Token InputLockSystem::LockTargets(Targets allowedTargets)
{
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
    return _locks.IsEmpty() || std::ranges::any_of(_allowed, [&](const auto& each) { return each == &gesture; });
}

InputLockSystem::Targets InputLockSystem::CollectAllowedByAll() const
{
    Targets allowed;
    bool isFirst = true;
    for (const auto& [lock, targets] : _locks) {
        if (std::exchange(isFirst, false))
            allowed = targets;
        else
            std::erase_if(allowed, [&](const auto& each) { return std::ranges::find(targets, each) == targets.end(); });
    }
    std::erase(allowed, nullptr);
    return allowed;
}

void InputLockSystem::Update()
{
    _allowed = CollectAllowedByAll();
    auto& pointers = Engine::World::Current().GetSystem<Engine::Pointers>();
    if (_locks.IsEmpty()) {
        pointers.ClearExclusive();
    } else {
        std::vector<Engine::Ref<Engine::SceneObject>> objects;
        for (const auto& target : _allowed)
            objects.emplace_back(target->GetObject());
        pointers.SetExclusive(std::move(objects));
    }

    for (const auto& gesture : _asking)
        if (gesture)
            gesture->SetDelegate({});
    _asking = _cameraGestures;
    for (const auto& target : _allowed) // touches reach the objects above theirs too
        for (const auto* object = &target->GetObject(); object; object = object->GetParent())
            for (const auto& gesture : object->GetAll<Engine::Gesture>())
                _asking.push_back(gesture);
    for (const auto& gesture : _asking)
        if (gesture)
            gesture->SetDelegate(this);
}

void InputLockCameraAgent::InjectDependencies(DependencyContainer& container)
{
    _inputLockSystem = container.Resolve<InputLockSystem>();
}

void InputLockCameraAgent::OnWake() { _inputLockSystem->RegisterCameraGestures(GetObject().GetAll<Engine::Gesture>()); }

void InputLockCameraAgent::OnDestroyed()
{
    if (_inputLockSystem)
        _inputLockSystem->UnregisterCameraGestures(GetObject().GetAll<Engine::Gesture>());
}

}
