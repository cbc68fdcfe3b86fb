/*
 * Checks the analytics name of each feedback answer. A value without a name gives an empty text
 * and one log entry, whose wording is compared exactly.
 */
#include "game/ui/popups/UserFeedbackResult.h"

#include "support/LogWatch.h"

#include <gmock/gmock.h>

namespace Morvane::Game {

TEST(UserFeedbackResultTest, EachAnswerHasANameForAnalytics)
{
    LogWatch log;
    EXPECT_EQ(ToAnalyticsId(UserFeedbackResult::Closed), "closed");
    EXPECT_EQ(ToAnalyticsId(UserFeedbackResult::Unhappy), "unhappy");
    EXPECT_EQ(ToAnalyticsId(UserFeedbackResult::Happy), "happy");
    EXPECT_EQ(ToAnalyticsId(UserFeedbackResult(2)), "");
    EXPECT_THAT(log.Take(), testing::ElementsAre("Ivalid analytics value '2' for UserFeedbackResult enum."));
}

}
