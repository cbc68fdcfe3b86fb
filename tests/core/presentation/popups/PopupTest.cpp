/*
 * Takes a single Popup through showing, shown, hiding and hidden, and checks the order of its
 * events and callbacks. LoadPopup builds one from clips, a type and children, and writes its four
 * events into the same text as the callbacks made by Say, so one string shows how they interleave.
 * TakeHeard empties that text, and each comparison covers what came since the last one. The clips
 * last 0.3 seconds for showing and 0.2 for hiding, which sets the times the tests wait.
 */
#include "core/presentation/popups/Popup.h"

#include "core/app/controls/InputLockSystem.h"
#include "core/presentation/popups/PopupDestabilizer.h"
#include "core/presentation/popups/PopupSystem.h"
#include "core/presentation/popups/SimplePopupDestabilizer.h"
#include "core/state/variables/DataVariablesManager.h"
#include "engine/TypeBuilder.h"
#include "engine/input/Pointers.h"
#include "engine/ui/CanvasGroup.h"
#include "support/InjectedSceneTest.h"

namespace Morvane::Core {

/// Keeps its popup until it is told to let go.
class BusyPart final : public PopupDestabilizer {
public:
    bool IsStable() const override { return false; }
};
REGISTER_TYPE(BusyPart);

/// Waits half a second before it begins to hide, and takes down what it was given.
class SlowPopup final : public Popup {
private:
    Engine::Routine OnHidingRoutine() override
    {
        co_await Engine::Seconds(0.5f);
        co_await Popup::OnHidingRoutine();
    }
};
REGISTER_TYPE(SlowPopup);

class PopupTest : public InjectedSceneTest {
protected:
    PopupTest()
    {
        Provide<Popup, DataVariablesManager, InputLockSystem>();
        SceneTest::Load(R"({ "name": "Services", "components": [
            { "type": "DataVariablesManager" }, { "type": "InputLockSystem" } ] })");
        Container.Bind(Engine::SceneObject::Create("System").Add<PopupSystem>());
        LoadAsset("show", R"({ "type": "Clip", "length": 0.3, "tracks": { } })");
        LoadAsset("hide", R"({ "type": "Clip", "length": 0.2, "tracks": { } })");
    }

    // The type lets a test load a subclass, which is still found as a Popup. The children are JSON
    // objects placed beneath the popup.
    Popup& LoadPopup(const std::string& clips = R"([ "Show", "show" ], [ "Hide", "hide" ])",
        const std::string& type = "Popup", const std::string& children = "")
    {
        auto& popup = *Load(R"({ "name": "Popup", "components": [ { "type": "RectTransform" }, { "type": "Canvas" },
            { "type": "CanvasSorter" }, { "type": "CanvasGroup" }, { "type": "ClipPlayer" },
            { "type": "SimpleAnimation", "_animationClips": [ )" +
            clips + R"( ] }, { "type": ")" + type + R"(" } ], "children": [ )" + children + " ] }")
                           .Get<Popup>();
        Note(popup.Showing, "showing");
        Note(popup.Shown, "shown");
        Note(popup.Hiding, "hiding");
        Note(popup.Hidden, "hidden");
        return popup;
    }

    // Copies the word into the handler, which may run long after the call that made it.
    Engine::Handler<> Say(const std::string& word)
    {
        return [this, word] { _heard += word + " "; };
    }
    std::string TakeHeard() { return std::exchange(_heard, {}); }
    bool CanTouchAnything() { return !World->GetSystem<Engine::Pointers>().HasExclusive(); }

    static constexpr const char* NoClips = R"([ "Show", null ], [ "Hide", null ])";

private:
    void Note(Engine::Event<Popup&>& event, const std::string& word)
    {
        _notes.push_back(event.Add([this, word](Popup&) { _heard += word + " "; }));
    }

    std::string _heard;
    // Keeps the subscriptions as long as the fixture; being declared after _heard, they are
    // destroyed before it.
    std::vector<Engine::Subscription> _notes;
};

TEST_F(PopupTest, TellsEachStepAndCannotBeTouchedOnItsWay)
{
    auto& popup = LoadPopup();
    popup.Show(Say("a"));
    popup.Show(Say("b"));
    EXPECT_TRUE(popup.IsShowing());
    EXPECT_FALSE(CanTouchAnything());
    Run(Seconds(0.5f));
    // The second Show joins the first: one showing and one shown, and then both callbacks in the
    // order they were given.
    EXPECT_EQ(TakeHeard(), "showing shown a b ");
    EXPECT_TRUE(CanTouchAnything());

    popup.Show(Say("at once"));
    EXPECT_EQ(TakeHeard(), "at once ");

    popup.Hide(Say("a"));
    popup.Hide(Say("b"));
    EXPECT_FALSE(CanTouchAnything());
    Run(Seconds(0.5f));
    // Here the callbacks come before the event: whoever called Hide hears of it ahead of those who
    // listen to Hidden.
    EXPECT_EQ(TakeHeard(), "hiding a b hidden ");
    EXPECT_TRUE(CanTouchAnything());
    popup.Hide(Say("at once"));
    EXPECT_EQ(TakeHeard(), "at once ");
}

TEST_F(PopupTest, WithoutClipsEverythingHappensInsideTheCall)
{
    auto& popup = LoadPopup(NoClips);
    popup.Show([&] { popup.Hide(Say("gone")); });
    // Hide is called while Show is still running its callbacks, so the popup must already count as
    // shown by then.
    EXPECT_EQ(TakeHeard(), "showing shown hiding gone hidden ") << "also from within its own callback";
    EXPECT_TRUE(CanTouchAnything());
}

TEST_F(PopupTest, OneThatIsHiddenWhileItShowsIsShownFirst)
{
    auto& popup = LoadPopup();
    popup.Show(Say("callback"));
    Run(Seconds(0.1f));
    popup.Hide();
    // After 0.1 of 0.3 seconds Hide ends the showing early. Shown and its callback are still
    // delivered, inside the call, before the hiding begins.
    EXPECT_EQ(TakeHeard(), "showing shown callback hiding ");
}

TEST_F(PopupTest, OneThatGoesWhileItAppearsWasNeverShown)
{
    auto& popup = LoadPopup();
    popup.Show();
    Run(Seconds(0.1f));
    popup.GetObject().SetActive(false); // as the scene does first
    Instantiator.DisposeGameObject(popup.GetObject());
    // Neither shown nor hiding is told, but Hidden still comes, so listeners are not left with a
    // popup that seems to be open.
    EXPECT_EQ(TakeHeard(), "showing hidden ");
}

TEST_F(PopupTest, OneThatIsShownWhileItHidesTurnsBack)
{
    auto& popup = LoadPopup();
    popup.Show();
    Run(Seconds(0.5f));
    popup.Hide(Say("gone"));
    Run(Seconds(0.1f));
    // Drops the steps up to the interrupted hiding, which had 0.1 of its 0.2 seconds behind it.
    TakeHeard();
    popup.Show();
    Run(Seconds(1));
    // The callback given to the interrupted Hide is not called here; it is kept for the next
    // hiding that reaches its end.
    EXPECT_EQ(TakeHeard(), "showing shown ");
    popup.Hide();
    Run(Seconds(1));
    EXPECT_EQ(TakeHeard(), "hiding gone hidden ") << "who waited for its end still hears of it";
}

TEST_F(PopupTest, EveryoneWhoHidesASlowPopupHearsOfItsEnd)
{
    auto& popup = LoadPopup(NoClips, "SlowPopup");
    popup.Show();
    TakeHeard();
    popup.Hide(Say("a"));
    Run(Seconds(0.2f));
    popup.Hide(Say("b"));
    EXPECT_EQ(TakeHeard(), "") << "still making up its mind";
    Run(Seconds(0.5f));
    // Hiding is told after the wait of half a second, and the second Hide joins the first and does
    // not begin another round.
    EXPECT_EQ(TakeHeard(), "hiding a b hidden ");
}

TEST_F(PopupTest, WaitsForItsPartsBeforeItGoes)
{
    auto& popup = LoadPopup(NoClips, "Popup", R"({ "name": "Coins", "components": [ { "type": "BusyPart" } ] })");
    const auto group = popup.GetObject().Get<Engine::CanvasGroup>();
    // Two things hold this popup: the flight, which the test adds and switches itself, and the
    // BusyPart in a child, which counts without being added here.
    SimplePopupDestabilizer flight(popup);
    popup.AddDestabilizer(flight);
    popup.Show();
    flight.SetStable(false);
    EXPECT_FALSE(group->IsInteractable());
    popup.Hide();
    Run(Seconds(1));
    EXPECT_EQ(popup.GetState(), Popup::State::Hiding);
    flight.SetStable(true);
    // One stable part is not enough; the popup stays until nothing holds it.
    EXPECT_EQ(popup.GetState(), Popup::State::Hiding) << "the coins are still flying";
    EXPECT_FALSE(group->IsInteractable());
    popup.GetObject().FindChild("Coins")->SetActive(false);
    // No time passes after the switch, so the last part to let go ends the hiding inside the call.
    EXPECT_TRUE(popup.IsHidden()) << "a part that is switched off holds nobody";
    EXPECT_TRUE(group->IsInteractable());
    // The flight is a local object, so it is disposed of while the popup it was added to still
    // exists.
    flight.Dispose();
}

TEST_F(PopupTest, OneThatGoesWithItsSceneStillCallsWhoeverWaits)
{
    auto& popup = LoadPopup();
    popup.Show(Say("shown to nobody"));
    Run(Seconds(0.1f));
    popup.Hide(Say("gone"));
    // Drops the showing, which Hide has brought to an early end; what follows comes from the
    // disposal alone.
    TakeHeard();
    Instantiator.DisposeGameObject(popup.GetObject());
    EXPECT_EQ(TakeHeard(), "gone hidden ");
    // The popup went in the middle of its hiding, and its hold on the input must go with it.
    EXPECT_TRUE(CanTouchAnything());
}

}
