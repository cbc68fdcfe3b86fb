#pragma once

namespace Morvane::Core {

class DependencyContainer;

/// Asks the container for what it needs, before its `Init` and before it wakes. May be asked again and then resolves
/// anew.
class IInjectable {
public:
    virtual ~IInjectable() = default;
    virtual void InjectDependencies(DependencyContainer& container) = 0;
};

}
