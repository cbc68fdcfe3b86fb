#pragma once

#include "core/state/ISynchronizable.h"

#include <string>

namespace Morvane::Match3 {

/// A part of a level object with a section of its own in the layout.
class ILevelComponentSynchronizable : public Core::ISynchronizable {
public:
    virtual std::string GetUniqueName() const = 0;
    virtual int GetOrder() const = 0;
    /// All objects of the level have been read.
    virtual void OnBuildingLevelSynchronized() = 0;
    /// All objects are in their places.
    virtual void OnLevelBuilt() = 0;
};

}
