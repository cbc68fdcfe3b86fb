#pragma once

#include "engine/Object.h"

#include <memory>

namespace Morvane::Core {
class Instantiator;
}

namespace Morvane::Game {

/// Whether a pack is for sale now, and how far up it stands.
class IBankPackActivity : public Engine::Object {
public:
    /// The highest comes first.
    virtual int GetPriority() const = 0;
    virtual bool IsActive() const = 0;
};

/// On the template of a pack that is not always for sale.
class IBankPackActivityProvider {
public:
    virtual ~IBankPackActivityProvider() = default;
    virtual std::shared_ptr<IBankPackActivity> ProvideActivity(Core::Instantiator& instantiator) const = 0;
};

}
