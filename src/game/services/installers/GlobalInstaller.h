#pragma once

#include "core/app/start/GlobalInstallerBase.h"

namespace Morvane::Game {

/// Binds what the home and the levels share.
class GlobalInstaller final : public Core::GlobalInstallerBase {
public:
    static void Describe(Engine::TypeBuilder<GlobalInstaller>& type);
    void InstallBindings(Core::Context& context) override;
};

}
