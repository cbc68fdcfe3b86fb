#pragma once

namespace Morvane::Match3 {

/// Can lay underlays in the running level. Registers with the provider until it has laid its last one.
class IUnderlayGenerator {
public:
    virtual ~IUnderlayGenerator() = default;
};

}
