/*
 * Checks that the home's buttons keep, behind the settings popup, the visibility they had before
 * it opened: shown at home, hidden during an activity.
 */
#include "core/blocks/activity/DefaultContextActivityCondition.h"

#include "core/presentation/popups/PopupSystem.h"
#include "support/CareGameTest.h"

namespace Morvane::Core {

class DefaultContextActivityConditionTest : public CareGameTest {
protected:
    bool HasButtons()
    {
        Run(Seconds(1));
        return GetObject("Main/Screen/Ways/Buttons").IsActive();
    }
    void ShowSettings()
    {
        Tap("scenes/home", "Screen/Settings");
        // A fatal assertion leaves only this helper; the calling test would still go on.
        ASSERT_TRUE(Find<PopupSystem>("scenes/home")->GetCurrentPopup());
    }
};

TEST_F(DefaultContextActivityConditionTest, TheHomesButtonsStayBehindPopupsOnlyWhereTheyWere)
{
    EXPECT_TRUE(HasButtons());
    ShowSettings();
    EXPECT_TRUE(HasButtons());
    CloseWishes();

    Play("progression/activities/brush");
    EXPECT_FALSE(HasButtons());
    ShowSettings();
    EXPECT_FALSE(HasButtons());
}

}
