#pragma once

#include "engine/Asset.h"
#include "match3/rules/matching/MatchingPatternBase.h"

#include <optional>

namespace Morvane::Match3 {

/// A shape that was found on the board or on a copy of it.
struct FoundMatch {
    const MatchingPatternBase* Pattern = nullptr;
    std::vector<Engine::Vector2Int> Positions; ///< the asked one first
};

/// The shapes that match, in the order in which they are tried.
class MatchingRulesMatch3 final : public Engine::Asset {
public:
    static void Describe(Engine::TypeBuilder<MatchingRulesMatch3>& type);

    /// The position must be on the board.
    std::optional<FoundMatch> FindMatch(const MatchField& field, Engine::Vector2Int pivot, ColorSet color) const
    {
        const bool mayMatch = color && field.CountCross(pivot, color) >= GetLeastChipsInCross();
        return mayMatch ? FindPattern(field, pivot, color) : std::nullopt;
    }

private:
    std::optional<FoundMatch> FindPattern(const MatchField& field, Engine::Vector2Int pivot, ColorSet color) const;
    int GetLeastChipsInCross() const { return _leastChipsInCross ? _leastChipsInCross : FindLeastChipsInCross(); }
    int FindLeastChipsInCross() const;

    std::vector<Engine::AssetRef<MatchingPatternBase>> _matchingPatterns;
    mutable int _leastChipsInCross = 0; ///< for any shape; found at the first question
};

}
