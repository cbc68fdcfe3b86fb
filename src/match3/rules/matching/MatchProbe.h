#pragma once

#include "match3/rules/IMatchProbe.h"
#include "match3/rules/matching/MatchingRulesMatch3.h"

#include <utility>

namespace Morvane::Match3 {

class MatchSystem;

/// Tries exchanges on a copy of the colours.
class MatchProbe final : public IMatchProbe {
public:
    MatchProbe(const MatchSystem& system, const MatchingRulesMatch3& rules);

    void Swap(Engine::Vector2Int first, Engine::Vector2Int second) override;
    std::optional<PossibleMatch> FindMatch(Engine::Vector2Int position) override;
    bool HasMatch(Engine::Vector2Int position) override { return bool(Find(position)); }

private:
    using Exchange = std::pair<Engine::Vector2Int, Engine::Vector2Int>;

    std::optional<FoundMatch> Find(Engine::Vector2Int position) const;
    /// Where the chip really stands that would stand here.
    Engine::Vector2Int FindOrigin(Engine::Vector2Int position) const;

    const MatchSystem& _system;
    const MatchingRulesMatch3& _rules;
    MatchField _field;
    std::vector<Exchange> _exchanges; ///< not undone yet
};

}
