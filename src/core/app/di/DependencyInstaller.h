#pragma once

#include "engine/Component.h"

namespace Morvane::Core {

class Context;

/// Binds services to the context that lists it. The parents' services can be resolved already, the context's own not.
class DependencyInstaller : public Engine::Component {
public:
    virtual void InstallBindings(Context& context) = 0;
};

}
