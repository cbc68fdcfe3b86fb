#pragma once

#include "match3/rules/matching/MatchingPatternBase.h"

namespace Morvane::Match3 {

/// Four chips in a square, with the lines through them.
class MatchingPatternSquare final : public MatchingPatternBase {
public:
    static void Describe(Engine::TypeBuilder<MatchingPatternSquare>& type);

    Positions FindMatch(const MatchField& field, const ColorCross& cross) const override;
    int GetLeastChips() const override { return 4; }

private:
    int _minSupplementaryLength = 3;
};

}
