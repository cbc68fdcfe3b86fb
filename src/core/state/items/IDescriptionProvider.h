/*
 * Interface for anything that can supply a descriptive text.
 */
#pragma once

#include <string>

namespace Morvane::Core {

class IDescriptionProvider {
public:
    virtual ~IDescriptionProvider() = default;
    virtual std::string GetDescription() const = 0;
};

}
