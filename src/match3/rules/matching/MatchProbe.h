#pragma once

#include "match3/rules/IMatchProbe.h"
#include "match3/rules/matching/MatchingRulesMatch3.h"

namespace Morvane::Match3 {

class MatchSystem;

/// Tries exchanges on a copy of the colours.
class MatchProbe final : public IMatchProbe {
public:
    MatchProbe(const MatchSystem& system, const MatchingRulesMatch3& rules);

    SwapMatches FindMatches(Engine::Vector2Int first, Engine::Vector2Int second) override;

private:
    /// Adds the chips that would stand there if the two had changed places.
    PossibleMatch AddChips(FoundMatch found, Engine::Vector2Int first, Engine::Vector2Int second) const;

    const MatchSystem& _system;
    const MatchingRulesMatch3& _rules;
    MatchField _field;
};

}
