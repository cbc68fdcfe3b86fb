/*
 * Builds a small scene from JSON and checks when the callbacks handed to Show and Hide of a
 * CountedItemUI are called. The callbacks append their names to one shared string, so the tests
 * can read the order of the answers as well as their moment. The tests play the animation
 * themselves through the SimpleAnimation component, and the waiting callbacks are answered once it
 * has ended.
 */
#include "game/ui/items/CountedItemUI.h"

#include "core/app/controls/GameControlsSystem.h"
#include "core/presentation/TransformLookupContextRegistrator.h"
#include "core/presentation/TransformLookupSystem.h"
#include "core/presentation/animation/SimpleAnimation.h"
#include "game/ui/items/HUDSystem.h"
#include "support/InjectedSceneTest.h"

namespace Morvane::Game {

/// Coins whose counter comes onto the screen when somebody asks for it.
class CountedItemUITest : public InjectedSceneTest {
protected:
    CountedItemUITest()
    {
        Provide<Core::GameControlsSystem, Core::ICountedItemUIContainer, Core::TransformLookupSystem,
            Core::TransformLookupContextRegistrator>();
        // These assets refer to one another by name: the mode unlocks Counter, both animations
        // play the same clip, and the component takes the mode and the item. Renaming one means
        // changing its mentions too.
        LoadAsset("Counter", R"({ "type": "GameControl" })");
        LoadAsset("seen", R"({ "type": "GameControlsMode", "_controls": [ [ "Counter", "Unlocked" ] ] })");
        LoadAsset("move", R"({ "type": "Clip", "tracks": { "Transform.scale": [ [0, 0, 0], [0.2, 1, 1] ] } })");
        LoadAsset("Coins", R"({ "type": "CountedItem", "_id": "Coins" })");
        Load(R"({ "name": "Services", "components": [ { "type": "GameControlsSystem" }, { "type": "HUDSystem" },
            { "type": "TransformLookupSystem" }, { "type": "TransformLookupContextRegistrator" } ] })");
        Load(R"({ "name": "Coins", "components": [ { "type": "ClipPlayer" },
            { "type": "SimpleAnimation", "_animationClips": [ [ "Show", "move" ], [ "Hide", "move" ] ] },
            { "type": "CountedItemUI", "_countedItems": [ "Coins" ], "_gameMode": "seen",
              "_simpleAnimationComponent": "@Coins:SimpleAnimation" } ] })");
    }

    void Show(const std::string& name)
    {
        GetUi().Show([this, name] { Calls += name + " "; });
    }
    void Hide(const std::string& name)
    {
        GetUi().Hide([this, name] { Calls += name + " "; });
    }
    void Play(Core::SimpleAnimationType type)
    {
        Get<Core::SimpleAnimation>("Coins").Play(type);
        // The clip's last key is at 0.2 seconds, so 0.4 seconds carry either animation past its
        // end.
        Run(0.4f);
    }

    CountedItemUI& GetUi() { return Get<CountedItemUI>("Coins"); }

    std::string Calls;
};

TEST_F(CountedItemUITest, AnswersWhenItsAnimationHasEnded)
{
    Show("first");
    Show("second");
    EXPECT_TRUE(GetUi().ShouldBeActive());
    EXPECT_EQ(Calls, "");
    Play(Core::SimpleAnimationType::Show);
    EXPECT_EQ(Calls, "first second ");

    // It is on the screen already, so the callback comes at once, without another animation.
    Show("third");
    EXPECT_EQ(Calls, "first second third ");

    // ShouldBeActive turns at once, while the callback still waits for the animation.
    Hide("hidden");
    EXPECT_FALSE(GetUi().ShouldBeActive());
    EXPECT_EQ(Calls, "first second third ");
    Play(Core::SimpleAnimationType::Hide);
    EXPECT_EQ(Calls, "first second third hidden ");
}

TEST_F(CountedItemUITest, WhoeverWaitedIsAnsweredWhenItTurnsRound)
{
    Show("shown");
    // No animation has run yet, so "shown" is still waiting; the change of direction answers it,
    // and "hidden" now waits in its place.
    Hide("hidden");
    EXPECT_EQ(Calls, "shown ");
    Show("shown again");
    EXPECT_EQ(Calls, "shown hidden ");
    Play(Core::SimpleAnimationType::Show);
    EXPECT_EQ(Calls, "shown hidden shown again ");
}

}
