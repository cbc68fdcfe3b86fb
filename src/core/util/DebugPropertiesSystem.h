#pragma once

#include "core/util/KeyValueList.h"
#include "engine/Event.h"

#include <functional>
#include <string>
#include <string_view>
#include <vector>

namespace Morvane::Core {

/// Named texts about the game's state, each asked of its provider whenever a developer looks.
class DebugPropertiesSystem final : public Engine::Object {
public:
    using Provider = std::function<std::string()>;

    /// Throws an ArgumentError for a name that is taken; its first provider stays.
    void RegisterPropertyProvider(const std::string& propertyName, Provider provider);
    void UnregisterPropertyProvider(const std::string& propertyName);
    /// Nothing happens for an unknown name.
    void NotifyPropertyChanged(const std::string& propertyName);

    /// Empty for an unknown name.
    std::string GetValue(std::string_view propertyName) const;
    /// In the order in which they came.
    std::vector<std::string> GetPropertyNames() const { return _propertyProviders.GetKeys(); }

    Engine::Event<const std::string&> PropertyChanged;

private:
    KeyValueList<std::string, Provider> _propertyProviders;
};

}
