#pragma once

#include "core/state/ISynchronizable.h"

#include <string>

namespace Morvane::Match3 {

/// The place among the parts of one level object.
enum class LevelPartOrder { Normal, AfterOthers };

/// A part of a level object with a section of its own in the layout.
class ILevelComponentSynchronizable : public Core::ISynchronizable {
public:
    virtual std::string GetUniqueName() const = 0;
    virtual LevelPartOrder GetOrder() const { return LevelPartOrder::Normal; }
    /// All objects of the level have been read.
    virtual void OnBuildingLevelSynchronized() = 0;
    /// All objects are in their places.
    virtual void OnLevelBuilt() = 0;
};

}
