/*
 * Checks that an ActivityController switches its objects on and off by conditions joined with And
 * or Or, here fed by whether the control Board is unlocked. Unlock gives out a token, and Board is
 * locked again when it is released; without an animation the object follows at once, before a
 * frame has run. With an animation presenter the switching off waits for the hide clip, and a
 * change of mind in the meantime cancels it.
 */
#include "core/presentation/activity/ActivityController.h"

#include "core/app/controls/GameControlsSystem.h"
#include "support/InjectedSceneTest.h"

namespace Morvane::Core {

class ActivityControllerTest : public InjectedSceneTest {
protected:
    ActivityControllerTest()
    {
        Provide<GameControlsSystem>();
        LoadAsset("Board", R"({ "type": "GameControl" })");
        LoadAsset("mode", R"({ "type": "GameControlsMode", "_controls": [ [ "Board", "Unlocked" ] ] })");
        Mode = Engine::AssetStore::Current().Load<GameControlsMode>("mode");
        InjectedSceneTest::Load(R"({ "name": "Controls", "components": [ { "type": "GameControlsSystem" } ] })");
    }

    Token Unlock() { return Get<GameControlsSystem>("Controls").EnableMode(Mode); }

    GameControlsModeRef Mode;
};

TEST_F(ActivityControllerTest, ShowsWhatItsConditionsAskFor)
{
    struct Case {
        const char* Name;
        const char* Settings;
        bool IsSeenLocked;
        bool IsSeenUnlocked;
    };
    // With no conditions And is true and Or is false. The condition and its opposite are never
    // true together, so And gives false and Or gives true in both states; "both" names no operand
    // and so shows that And is the default.
    const Case cases[] {
        { "all of none", R"("_operand": "And")", true, true },
        { "any of none", R"("_operand": "Or")", false, false },
        { "one", R"("_conditions": [ "@View:GameControlActivityCondition" ])", false, true },
        { "its opposite", R"("_conditions": [ "@View:ActivityConditionNot" ])", true, false },
        { "both", R"("_conditions": [ "@View:GameControlActivityCondition", "@View:ActivityConditionNot" ])", false,
            false },
        { "either",
            R"("_operand": "Or", "_conditions": [ "@View:GameControlActivityCondition", "@View:ActivityConditionNot" ])",
            true, true },
    };
    for (const auto& [name, settings, isSeenLocked, isSeenUnlocked] : cases) {
        auto& view = Load(R"({ "name": "View", "components": [
            { "type": "GameControlActivityCondition", "_gameControl": "Board" },
            { "type": "ActivityConditionNot", "_activityCondition": "@View:GameControlActivityCondition" },
            { "type": "ActivityController", "_gameObjects": [ "@View/Sign" ], )" +
            std::string(settings) + R"( } ], "children": [ { "name": "Sign" } ] })");
        EXPECT_EQ(view.FindChild("Sign")->IsActive(), isSeenLocked) << name;
        auto unlocked = Unlock();
        EXPECT_EQ(view.FindChild("Sign")->IsActive(), isSeenUnlocked) << name;
        unlocked.Release();
        EXPECT_EQ(view.FindChild("Sign")->IsActive(), isSeenLocked) << name;
        Instantiator.DisposeGameObject(view);
    }
}

TEST_F(ActivityControllerTest, ThingsGoWithTheirAnimationAndComeBackFromWithinIt)
{
    // It moves nothing; what counts is its 0.3 s, used for showing and hiding alike.
    LoadAsset("show", R"({ "type": "Clip", "length": 0.3, "tracks": { } })");
    auto unlocked = Unlock();
    auto& view = Load(R"({ "name": "View", "components": [
        { "type": "GameControlActivityCondition", "_gameControl": "Board" },
        { "type": "ActivityController", "_gameObjects": [ "@View/Sign" ],
          "_conditions": [ "@View:GameControlActivityCondition" ] } ], "children": [
        { "name": "Sign", "components": [ { "type": "ClipPlayer" },
          { "type": "SimpleAnimation", "_animationClips": [ [ "Show", "show" ], [ "Hide", "show" ] ] },
          { "type": "ActivityAnimationPresenter", "_animation": "@View/Sign:SimpleAnimation",
            "_activityController": "@View:ActivityController" } ] } ] })");
    auto& controller = *view.Get<ActivityController>();
    auto& sign = *view.FindChild("Sign");
    Run(Seconds(0.5f));

    unlocked.Release();
    EXPECT_FALSE(controller.IsActive());
    Run(Seconds(0.1f));
    // 0.1 s into the 0.3 s of hiding: the controller is off already, the object not yet.
    EXPECT_TRUE(sign.IsActive());
    unlocked = Unlock();
    // Long past the end of the interrupted clip, which must not switch the object off late.
    Run(Seconds(1));
    EXPECT_TRUE(sign.IsActive());

    unlocked.Release();
    Run(Seconds(0.4f));
    EXPECT_FALSE(sign.IsActive());
}

}
