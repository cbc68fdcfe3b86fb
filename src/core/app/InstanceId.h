#pragma once

#include "core/app/BaseBehaviour.h"

#include <string>

namespace Morvane::Core {

/// Tells object instances apart, for example for variables that each instance has of its own.
class InstanceId : public BaseBehaviour {
public:
    virtual std::string GetId() const = 0;
};

}
