/*
 * Holds the objects of one save group by id and passes them one by one to a state that reads or
 * writes them. Enabling the group closes the registration and has the save manager load it, which
 * calls back Sync, SyncFailed if needed, and OnStateInitialized. An object that throws doesn't
 * stop the others; its id stays in _failed, by which the manager decides whether to keep the old
 * file.
 */
#include "core/state/saves/SaveGroup.h"

#include "core/app/di/DependencyContainer.h"
#include "core/state/IStateInitializationHandler.h"
#include "core/state/State.h"
#include "core/state/saves/SaveManager.h"
#include "engine/Log.h"
#include "engine/TypeBuilder.h"

#include <utility>

namespace Morvane::Core {

REGISTER_TYPE(SaveGroup);

void SaveGroup::Describe(Engine::TypeBuilder<SaveGroup>& type)
{
    type.Field("_group", &SaveGroup::_group).WakeOrder(Engine::WakeOrder::SaveGroup);
}

void SaveGroup::InjectDependencies(DependencyContainer& container) { _saveManager = container.Resolve<SaveManager>(); }

void SaveGroup::RegisterSynchronizable(const std::string& id, ISynchronizable& component)
{
    Engine::Pin<Engine::Object> pin(Engine::Ref<Engine::Object>(dynamic_cast<Engine::Component*>(&component)));
    if (!pin)
        throw Engine::ArgumentError("Only components are registered by reference.", "component");
    // The deleter frees nothing and only carries the pin, which is let go with the last shared
    // pointer.
    RegisterSynchronizable(id, { &component, [pin](ISynchronizable*) { } });
}

void SaveGroup::RegisterSynchronizable(const std::string& id, std::shared_ptr<ISynchronizable> object)
{
    const auto* context = dynamic_cast<const Engine::Object*>(object.get());
    if (_isLoaded)
        Engine::Log::Error("Registration of " + id + " happens after synchronization has occured.", context);
    else if (!_synchronizables.Add(id, std::move(object)))
        Engine::Log::Error(
            "Save group '" + GetObject().GetName() + "' already contains synchronizable with id '" + id + "'.",
            context);
}

void SaveGroup::OnEnabled()
{
    // Set before loading, so that a registration made while objects are being read is refused
    // instead of changing the map under the loop in Sync.
    _isLoaded = true;
    _saveManager->RegisterGroup(*this);
    _saveManager->Load(*this, Loaded);
}

void SaveGroup::Sync(State& state)
{
    for (const auto& [id, object] : _synchronizables)
        Sync(state, id, *object);
    Synchronized.Raise();
}

void SaveGroup::SyncFailed(State& state)
{
    // Emptied first: an object that reads the other state well no longer counts as failed, and one
    // that fails again is added and logged anew.
    for (const auto& id : std::exchange(_failed, {}))
        Sync(state, id, **_synchronizables.Find(id));
}

void SaveGroup::Sync(State& state, const std::string& id, ISynchronizable& object)
{
    try {
        state.Sync(id, object);
    } catch (...) {
        // Saving comes here several times a second, so only the first failure of an id is logged.
        if (!_failed.Add(id))
            return;
        const auto* context = dynamic_cast<const Engine::Object*>(&object);
        Engine::Log::Error("Error while synchronizing " + id, context);
        Engine::Log::CurrentException(context);
    }
}

void SaveGroup::OnStateInitialized()
{
    for (const auto& [id, object] : _synchronizables) {
        try {
            if (auto* handler = dynamic_cast<IStateInitializationHandler*>(object.get()))
                handler->OnStateInitialized();
        } catch (...) {
            const auto* context = dynamic_cast<const Engine::Object*>(object.get());
            Engine::Log::Error("Error during OnStateInitialized for object " + id, context);
            Engine::Log::CurrentException(context);
        }
    }
}

void SaveGroup::Dispose()
{
    // Unregistering saves once more through Sync, so the objects may be let go only afterwards.
    if (_saveManager)
        _saveManager->UnregisterGroup(*this);
    _isLoaded = false;
    _synchronizables.Clear();
}

}
