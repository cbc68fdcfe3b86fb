/*
 * Maps names to functions that produce a text, and raises an event with the name when an entry is
 * added, removed or reported as changed. No value is stored, so a listener has to call GetValue,
 * which runs the provider.
 */
#include "core/util/DebugPropertiesSystem.h"

#include "engine/Error.h"

namespace Morvane::Core {

void DebugPropertiesSystem::RegisterPropertyProvider(const std::string& propertyName, Provider provider)
{
    if (_propertyProviders.Contains(propertyName))
        throw Engine::ArgumentError("There is a debug property " + propertyName + " already", "propertyName");
    _propertyProviders.Add(propertyName, std::move(provider));
    // Raised after adding, so that a listener can already ask for the value.
    PropertyChanged.Raise(propertyName);
}

void DebugPropertiesSystem::UnregisterPropertyProvider(const std::string& propertyName)
{
    _propertyProviders.Remove(propertyName);
    PropertyChanged.Raise(propertyName);
}

void DebugPropertiesSystem::NotifyPropertyChanged(const std::string& propertyName)
{
    if (_propertyProviders.Contains(propertyName))
        PropertyChanged.Raise(propertyName);
}

std::string DebugPropertiesSystem::GetValue(std::string_view propertyName) const
{
    const Provider* provider = _propertyProviders.Find(propertyName);
    return provider ? (*provider)() : std::string();
}

}
