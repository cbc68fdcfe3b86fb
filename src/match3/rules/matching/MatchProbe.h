/*
 * Declares a probe that exchanges colours in a field of its own, while the grid and the rules are
 * held by reference and must outlive it.
 */
#pragma once

#include "match3/rules/IMatchProbe.h"
#include "match3/rules/matching/ColorCompany.h"
#include "match3/rules/matching/MatchingRulesMatch3.h"

namespace Morvane::Match3 {

class GridSystem;
class MatchSystem;

/// Tries exchanges on a copy of the colours.
class MatchProbe final : public IMatchProbe {
public:
    MatchProbe(const MatchSystem& system, const MatchingRulesMatch3& rules);

    bool HasMatches() const override;
    SwapMatches FindMatches(Engine::Vector2Int first, Engine::Vector2Int second) override;

private:
    MatchPositions FindMatch(Engine::Vector2Int position) const;

    const GridSystem& _grid;
    const MatchingRulesMatch3& _rules;
    MatchField _field;
    // Stays below the field it is built from, since members are initialised in the order of
    // declaration.
    const ColorCompany _company { _field };
};

}
