#pragma once

#include "engine/Asset.h"
#include "match3/rules/matching/Match.h"

#include <memory>

namespace Morvane::Match3 {

class MatchSystem;

/// Decides what a match of some shape does.
class MatchCreationAsset : public Engine::Asset {
public:
    virtual std::shared_ptr<Match> CreateMatch(
        MatchSystem& system, const FoundMatch& found, MatchOrigin origin) const = 0;
};

}
