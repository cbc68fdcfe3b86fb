#pragma once

#include "match3/rules/matching/Match.h"

namespace Morvane::Match3 {

class MatchSystem;

/// A match that only takes its chips away.
class MatchCommon final : public Match {
public:
    MatchCommon(MatchSystem& system, const FoundMatch& found, MatchOrigin origin);

    void Consume() override;

private:
    Engine::Ref<MatchSystem> _system;
};

}
