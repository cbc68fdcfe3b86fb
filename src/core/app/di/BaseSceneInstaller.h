#pragma once

#include "core/app/di/DependencyInstaller.h"

namespace Morvane::Core {

/// What every scene's installer binds first: the context's id, and where spawned objects go.
class BaseSceneInstaller : public DependencyInstaller {
public:
    void InstallBindings(Context& context) override;
};

}
