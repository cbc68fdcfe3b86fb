/*
 * Evaluates a comparison chosen in content, with the first number on the left: Less with 2 and 3
 * is true.
 */
#pragma once

#include "engine/Error.h"

#include <string>

namespace Morvane::Core {

/// How content wants two numbers to compare.
enum class ComparisonType { Equals = 0, NotEquals = 1, Greater = 2, GreaterEquals = 3, Less = 4, LessEquals = 5 };

inline bool IsTrue(ComparisonType comparison, int a, int b)
{
    switch (comparison) {
    case ComparisonType::Equals:
        return a == b;
    case ComparisonType::NotEquals:
        return a != b;
    case ComparisonType::Greater:
        return a > b;
    case ComparisonType::GreaterEquals:
        return a >= b;
    case ComparisonType::Less:
        return a < b;
    case ComparisonType::LessEquals:
        return a <= b;
    }
    // Reached when the enum holds a number outside 0 to 5, for instance 6 after a cast.
    throw Engine::InvalidEnumArgumentError(
        "Unknown comparison value: " + std::to_string(int(comparison)), "comparison");
}

}
