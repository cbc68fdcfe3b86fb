/*
 * Declares a pattern that accepts a line by its length, in the directions that its settings allow.
 */
#pragma once

#include "match3/rules/matching/MatchingPatternBase.h"

namespace Morvane::Match3 {

/// A line of a certain length, with the lines across it.
class MatchingPatternLineChipsCount final : public MatchingPatternBase {
public:
    // The values are bits, so that Allows can test them with &: Both is 1 | 2 = 3, and 3 & 2
    // allows Vertical while 1 & 2 = 0 does not.
    enum class LineDirection { Horizontal = 1, Vertical = 2, Both = 3 };

    static void Describe(Engine::TypeBuilder<MatchingPatternLineChipsCount>& type);

    Positions FindMatch(const MatchField& field, const ColorCross& cross) const override;
    int GetLeastChips() const override { return _requiredLineLength; }

private:
    bool Allows(LineDirection direction) const { return int(_lineDirection) & int(direction); }

    int _requiredLineLength = 3;
    int _minSupplementaryLength = 3;
    LineDirection _lineDirection = LineDirection::Both;
};

}
