#pragma once

#include "core/app/di/IInjectable.h"
#include "core/app/services/ScreenController.h"
#include "engine/Object.h"
#include "engine/OrderedMap.h"
#include "engine/Ref.h"

#include <string>

namespace Morvane::Core {

class DebugPropertiesSystem;

/// Tells developers about the device. Nothing of it is logged.
class SystemInfoDebugWriter final : public Engine::Object, public IInjectable {
public:
    void InjectDependencies(DependencyContainer& container) override;

private:
    void Write(std::string& text);

    Engine::AssetRef<ScreenController> _screen;
};

/// Tells developers which build is running, from the manifest that the build has left in the content, if any.
class BuildInfoDebugWriter final : public Engine::Object, public IInjectable {
public:
    void InjectDependencies(DependencyContainer& container) override;

private:
    bool ReadManifest();
    void Write(std::string& text);

    Engine::OrderedMap<std::string, std::string> _parameters;
};

/// Tells developers the values of all debug properties.
class PropertiesDebugWriter final : public Engine::Object, public IInjectable {
public:
    void InjectDependencies(DependencyContainer& container) override;

private:
    void Write(std::string& text);

    Engine::Ref<DebugPropertiesSystem> _debugPropertiesSystem;
};

}
