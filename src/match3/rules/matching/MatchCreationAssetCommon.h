/*
 * A creation asset without settings of its own; each call makes a new match.
 */
#pragma once

#include "match3/rules/matching/MatchCreationAsset.h"

namespace Morvane::Match3 {

/// For matches that leave nothing behind.
class MatchCreationAssetCommon final : public MatchCreationAsset {
public:
    std::shared_ptr<Match> CreateMatch(MatchSystem& system, const FoundMatch& found, MatchOrigin origin) const override;
};

}
