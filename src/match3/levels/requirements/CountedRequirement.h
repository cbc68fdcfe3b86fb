#pragma once

#include "match3/levels/requirements/Requirement.h"

namespace Morvane::Match3 {

/// A requirement that is met when something has happened so many times.
class CountedRequirement : public Requirement {
public:
    static void Describe(Engine::TypeBuilder<CountedRequirement>& type);

    int GetRequiredCount() const { return _requiredCount; }
    /// The same for another count: levels name one of the game's goals and how many they ask for.
    std::shared_ptr<CountedRequirement> WithCount(int count) const;

protected:
    int _requiredCount = 0;
};

}
