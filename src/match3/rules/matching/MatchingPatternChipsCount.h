#pragma once

#include "match3/rules/matching/MatchingPatternBase.h"

namespace Morvane::Match3 {

/// Crossing lines with a certain number of chips together: an L, a T or a cross.
class MatchingPatternChipsCount final : public MatchingPatternBase {
public:
    static void Describe(Engine::TypeBuilder<MatchingPatternChipsCount>& type);

    Positions FindMatch(const MatchField& field, const ColorCross& cross) const override;
    int GetLeastChips() const override { return _minLineLength; }

private:
    int _minLineLength = 3;
    int _requiredMatchChipsCount = 5;
};

}
