#pragma once

#include "core/app/di/BaseSceneInstaller.h"

namespace Morvane::Game {

/// Binds what belongs to the pet's home.
class MetaInstaller final : public Core::BaseSceneInstaller {
public:
    void InstallBindings(Core::Context& context) override;
};

}
