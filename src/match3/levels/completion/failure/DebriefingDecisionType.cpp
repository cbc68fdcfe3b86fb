/*
 * Names the player's decision after a lost level for analytics.
 */
#include "match3/levels/completion/failure/DebriefingDecisionType.h"

#include "engine/Log.h"

namespace Morvane::Match3 {

std::string ToAnalyticsId(DebriefingDecisionType decision)
{
    switch (decision) {
    case DebriefingDecisionType::Replay:
        return "replay";
    case DebriefingDecisionType::Close:
        return "close";
    }
    // Reached only by a value outside the enum, such as a cast 2.
    Engine::Log::Error("Ivalid value for DebriefingDecisionType enum.");
    return "";
}

}
