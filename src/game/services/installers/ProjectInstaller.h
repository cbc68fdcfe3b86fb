#pragma once

#include "core/app/di/DependencyInstaller.h"

namespace Morvane::Core {
class SaveManager;
}

namespace Morvane::Game {

/// Binds what lives as long as the game: loading, memory and saves.
class ProjectInstaller final : public Core::DependencyInstaller {
public:
    static void Describe(Engine::TypeBuilder<ProjectInstaller>& type);
    void InstallBindings(Core::Context& context) override;

private:
    Engine::Ref<Core::SaveManager> _saveManager;
};

}
