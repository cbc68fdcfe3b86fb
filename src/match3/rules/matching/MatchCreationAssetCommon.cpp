/*
 * Creates a MatchCommon directly, without the instantiator, since the constructor arguments are
 * all that it is given to work with.
 */
#include "match3/rules/matching/MatchCreationAssetCommon.h"

#include "engine/TypeBuilder.h"
#include "match3/rules/matching/MatchCommon.h"

namespace Morvane::Match3 {

REGISTER_TYPE(MatchCreationAssetCommon);

std::shared_ptr<Match> MatchCreationAssetCommon::CreateMatch(
    MatchSystem& system, const FoundMatch& found, MatchOrigin origin) const
{
    return std::make_shared<MatchCommon>(system, found, origin);
}

}
