/*
 * Turns a feedback answer into the text that analytics uses for it.
 */
#include "game/ui/popups/UserFeedbackResult.h"

#include "engine/FormatText.h"
#include "engine/Log.h"

namespace Morvane::Game {

std::string ToAnalyticsId(UserFeedbackResult result)
{
    switch (result) {
    case UserFeedbackResult::Closed:
        return "closed";
    case UserFeedbackResult::Unhappy:
        return "unhappy";
    case UserFeedbackResult::Happy:
        return "happy";
    }
    // Reached only by a number without an enumerator, such as 2, which the enum skips.
    Engine::Log::Error(
        Engine::FormatText("Ivalid analytics value '{0}' for {1} enum.", int(result), "UserFeedbackResult"));
    return {};
}

}
