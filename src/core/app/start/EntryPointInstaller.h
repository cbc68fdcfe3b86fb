#pragma once

#include "core/app/di/BaseSceneInstaller.h"

namespace Morvane::Core {

/// Binds what the scene that starts the game needs.
class EntryPointInstaller final : public BaseSceneInstaller {
public:
    void InstallBindings(Context& context) override;
};

}
