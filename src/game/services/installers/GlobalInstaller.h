#pragma once

#include "core/app/di/BaseSceneInstaller.h"

namespace Morvane::Game {

/// Binds what the home and the levels share.
class GlobalInstaller final : public Core::BaseSceneInstaller {
public:
    void InstallBindings(Core::Context& context) override;
};

}
