/*
 * Builds the base match on the system's grid; consuming it only calls the haptic that the system
 * names for common matches.
 */
#include "match3/rules/matching/MatchCommon.h"

#include "match3/rules/matching/MatchSystem.h"

namespace Morvane::Match3 {

MatchCommon::MatchCommon(MatchSystem& system, const FoundMatch& found, MatchOrigin origin)
    : Match(system.GetGrid(), found, origin)
    , _system(system)
{
}

void MatchCommon::Consume() { _system->CallHaptic(_system->GetCommonMatchHapticType()); }

}
