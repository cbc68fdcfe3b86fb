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

/// The shapes that match, each of at least three chips, in the order in which they are tried.
class MatchingRulesMatch3 final : public Engine::Asset {
public:
    static void Describe(Engine::TypeBuilder<MatchingRulesMatch3>& type);

    /// The position must be on the board.
    std::optional<FoundMatch> FindMatch(const MatchField& field, Engine::Vector2Int pivot, ColorSet color) const
    {
        if (!color)
            return {};
        const auto cross = field.MeasureCross(pivot, color);
        return cross.HasCompany() ? FindPattern(field, cross) : std::nullopt;
    }

private:
    void OnLoaded() override;
    std::optional<FoundMatch> FindPattern(const MatchField& field, const ColorCross& cross) const;

    std::vector<Engine::AssetRef<MatchingPatternBase>> _matchingPatterns;
};

}
