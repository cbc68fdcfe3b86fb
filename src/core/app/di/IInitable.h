#pragma once

namespace Morvane::Core {

/// Called once everything around it has its dependencies, and before it wakes.
class IInitable {
public:
    virtual ~IInitable() = default;
    virtual void Init() = 0;
};

}
