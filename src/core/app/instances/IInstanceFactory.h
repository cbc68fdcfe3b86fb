#pragma once

#include <memory>

namespace Morvane::Core {

class Instantiator;

/// A settings asset that describes something with a state: makes that through the instantiator, so that it belongs to
/// the instantiator's context.
template <class TInstance>
class IInstanceFactory {
public:
    virtual ~IInstanceFactory() = default;
    virtual std::shared_ptr<TInstance> CreateInstance(Instantiator& instantiator) = 0;
};

}
