/*
 * Follows the help on boosters from the briefing popup into the level. The tests read it from
 * labels on active objects, so a tip that is switched off counts as absent. They let time pass
 * themselves, which separates what happens at once from what a timer or a fade brings about.
 */
#include "core/presentation/localisation/LocalizationSystem.h"
#include "core/presentation/popups/PopupSystem.h"
#include "engine/graphics/TextLabel.h"
#include "engine/input/Pointers.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/Toggle.h"
#include "game/ui/level/ActiveBoosterPresenter.h"
#include "game/ui/level/BoosterTooltipPresenter.h"
#include "match3/specials/boosters/HammerSystem.h"
#include "support/GameTest.h"
#include "support/WonLevels.h"

namespace Morvane::Game {

/// What the player is told about boosters, before a level and in it.
class BoosterHelpTest : public GameTest {
protected:
    /// Before that, briefings are silent about boosters.
    BoosterHelpTest()
    {
        Match3::SetLevelsWon(*Find<Match3::LevelCompleteChecker>("scenes/home"), { "match3/levels/03-bone" });
    }

    Core::Popup& OpenBriefing()
    {
        CloseWishes();
        return Open("briefing");
    }
    /// All that can be read below the object, in its order.
    static std::string Read(const Engine::SceneObject& object)
    {
        // A bar ends each text and keeps neighbours apart, as in "Hammer|Smashes one thing|".
        std::string texts;
        for (const auto& label : object.GetAllInChildren<Engine::TextLabel>(Engine::Inactive::Skipped))
            texts += label->GetText() + "|";
        return texts;
    }
};

TEST_F(BoosterHelpTest, OneTipIsOpenAtATimeUntilItsTimeIsOverOrThePlayerPresses)
{
    auto& briefing = OpenBriefing().GetObject();
    const auto buttons = briefing.GetAllInChildren<BoosterTooltipPresenter>();
    // Tips are looked for in the order of this list, not in that of the screen. Two open at once
    // would give both names, so a single name also proves that the others are closed.
    const auto readTips = [&] {
        std::string tips;
        for (const std::string tip : { "with a bomb", "line breaker", "with a rainbow" })
            if (Read(briefing).find(tip) != std::string::npos)
                tips += tip + "|";
        return tips;
    };
    buttons.at(0)->ShowTooltip();
    Run(Seconds(1));
    EXPECT_EQ(readTips(), "with a bomb|");
    // No time passes between this call and the check, so the second tip has to close the first one
    // itself.
    buttons.at(2)->ShowTooltip();
    EXPECT_EQ(readTips(), "with a rainbow|");
    Run(Seconds(4));
    EXPECT_EQ(readTips(), "");

    buttons.at(1)->ShowTooltip();
    // One frame is far too short for the tip to run out, so it is the press that closes it.
    auto& pointers = World->GetSystem<Engine::Pointers>();
    pointers.Press(1, { 5, 5 });
    RunFrame();
    EXPECT_EQ(readTips(), "");
    pointers.Release(1, { 5, 5 });
}

TEST_F(BoosterHelpTest, TheFirstBriefingTellsThatBoostersCanBeTakenAlong)
{
    const std::string hint = "Click one to take it along!";
    // The popup is opened twice: the hint is there the first time and gone the second.
    EXPECT_NE(Read(OpenBriefing().GetObject()).find(hint), std::string::npos);
    EXPECT_EQ(Read(OpenBriefing().GetObject()).find(hint), std::string::npos);
}

TEST_F(BoosterHelpTest, WhoBuysABoosterTakesItAlongWithThoseHeHadChosen)
{
    GetItem("Coins").TryReceive(1000);
    GetItem("Bomb").TryReceive(1);
    auto& rainbows = GetItem("Rainbow");
    // With no rainbow left, the tap on it below leads to the popup that sells them, while the bomb
    // can be chosen straight away. The coins received above pay for the purchase.
    rainbows.TrySpend(rainbows.GetCount());
    OpenBriefing();
    Tap("popups/briefing", "Panel/Content/Bomb");
    Tap("popups/briefing", "Panel/Content/Rainbow");
    Run(Seconds(1));
    Tap("popups/no-boosters", "Panel/Content/Buy");
    Run(Seconds(3));
    // The bomb was switched on before the purchase and has to stay on; the rainbow is switched on
    // by the purchase itself. The names come in the order of the toggles in the popup.
    std::string chosen;
    for (const auto& toggle :
        World->FindSceneByPath("popups/briefing")->GetRoots().back()->GetAllInChildren<Engine::Toggle>())
        if (toggle->IsOn())
            chosen += toggle->GetObject().GetName() + " ";
    EXPECT_EQ(chosen, "Bomb Rainbow ");
}

TEST_F(BoosterHelpTest, TheBoosterInThePlayersHandIsExplainedUntilItStrikes)
{
    OpenLevel();
    const auto hammer = Find<Match3::HammerSystem>("scenes/match3");
    const auto& card = hammer->GetObject().GetScene()->GetRoots();
    Engine::Ref<ActiveBoosterPresenter> presenter;
    // The presenter lies in the hammer's scene, but under a root that isn't known here, so the
    // roots are searched one after another.
    for (const auto& root : card)
        if (const auto found = root->GetInChildren<ActiveBoosterPresenter>())
            presenter = found;
    const auto group = presenter->GetObject().Get<Engine::CanvasGroup>();
    EXPECT_EQ(group->GetAlpha(), 0);

    hammer->SetEnabled(true);
    Run(Seconds(0.5f));
    EXPECT_EQ(Read(presenter->GetObject()), "Hammer|Smashes one thing|");
    EXPECT_EQ(group->GetAlpha(), 1);
    // Disabling the system stands for the strike here, so no move on the board is needed.
    hammer->SetEnabled(false);
    Run(Seconds(0.5f));
    EXPECT_EQ(group->GetAlpha(), 0);

    Find<Core::LocalizationSystem>("scenes/match3")->ChangeLocalization("German");
    Run(Seconds(0.5f));
    hammer->SetEnabled(true);
    // Nothing runs between enabling and reading, so the texts have to be set, in the new language,
    // as soon as the hammer is enabled.
    EXPECT_EQ(Read(presenter->GetObject()), "Hammer|Klopft ein Feld frei|");
}

}
