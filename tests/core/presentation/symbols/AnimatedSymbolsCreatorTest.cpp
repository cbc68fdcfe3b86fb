/*
 * Shows and hides the title "Sit é!" letter by letter and reads the state of the text back from
 * the spawned symbols. The creator makes one object from the template "letter" for each visible
 * character. Its Show and Hide are routines that must be handed to Start and then need running
 * time. Look turns the letters into a string, so a test can compare a whole moment of the
 * animation at once.
 */
#include "core/presentation/symbols/AnimatedSymbolsCreator.h"

#include "core/presentation/symbols/AnimatedSymbol.h"
#include "engine/Transform.h"
#include "engine/animation/ClipPlayer.h"
#include "engine/graphics/TextLabel.h"
#include "support/InjectedSceneTest.h"

namespace Morvane::Core {

class AnimatedSymbolsCreatorTest : public InjectedSceneTest {
protected:
    AnimatedSymbolsCreatorTest()
    {
        // Showing a letter takes 0.4 seconds and hiding it 0.2. These are the lower limits for the
        // time given to a whole text.
        LoadAsset("show", R"({ "type": "Clip", "length": 0.4 })");
        LoadAsset("hide", R"({ "type": "Clip", "length": 0.2 })");
        // Both curves give back the position they are asked for between -10 and 10, so a letter at
        // X should also get X as its height.
        LoadAsset(
            "letter", R"({ "type": "Template", "object": { "name": "Letter", "components": [ { "type": "TextLabel" },
            { "type": "ClipPlayer", "clips": [ "show", "hide" ] }, { "type": "AnimatedSymbolAnimationController" },
            { "type": "AnimatedSymbolCurveController", "_showData": { "IsActive": true, "Duration": 0.3, "Position": {
                "X": [ [-10, -10, 1, 1], [10, 10, 1, 1] ], "Y": [ [-10, -10, 1, 1], [10, 10, 1, 1] ] } } },
            { "type": "AnimatedSymbol", "_text": "@Letter" } ] } })");
        // The space gets no symbol, and é takes more than one byte in UTF-8, so cutting the text
        // into bytes would break it.
        Load(R"({ "name": "Title", "components": [ { "type": "TextLabel", "text": "Sit é!" },
            { "type": "AnimatedSymbolsCreator", "_symbolPrefab": "letter" } ] })");
    }

    AnimatedSymbolsCreator& GetCreator() { return Get<AnimatedSymbolsCreator>("Title"); }
    /// What each letter shows; those that have begun to move in brackets.
    std::string Look()
    {
        std::string seen;
        for (const auto& symbol : GetObject("Title").GetAllInChildren<AnimatedSymbol>()) {
            const std::string letter = symbol->GetObject().Get<Engine::TextLabel>()->GetText();
            seen += symbol->GetObject().Get<Engine::ClipPlayer>()->IsPlaying() ? "(" + letter + ")" : letter;
        }
        return seen;
    }
};

TEST_F(AnimatedSymbolsCreatorTest, LettersComeOneByOneInTheGivenTime)
{
    GetCreator().Start(GetCreator().Show(2));
    Run(Seconds(0.1f));
    EXPECT_EQ(Look(), "(S)ité!");
    // At 0.5 the clip of S, 0.4 long, is over and i is moving. At 1.9 only the last letter still
    // moves, as it has to be done by 2.
    Run(Seconds(0.4f));
    EXPECT_EQ(Look(), "S(i)té!");
    Run(Seconds(1.4f));
    EXPECT_EQ(Look(), "Sité(!)");
    EXPECT_EQ(GetCreator().GetState(), AnimatedSymbolsCreator::AnimationState::InProgress);
    Run(Seconds(0.2f));
    EXPECT_EQ(GetCreator().GetState(), AnimatedSymbolsCreator::AnimationState::Idle);

    GetCreator().Start(GetCreator().Hide(0.5f));
    Run(Seconds(0.6f));
    EXPECT_EQ(Look(), "");
    EXPECT_EQ(GetCreator().GetState(), AnimatedSymbolsCreator::AnimationState::Hidden);
}

TEST_F(AnimatedSymbolsCreatorTest, CurvesOverTheTextBendIt)
{
    GetCreator().Start(GetCreator().Show(1));
    Run(Seconds(1.1f));
    // Lower than any position, so the first letter passes. If there were no letters it would stay
    // so and fail the last check.
    float previous = -INFINITY;
    for (const auto& symbol : GetObject("Title").GetAllInChildren<AnimatedSymbol>()) {
        const auto place = symbol->GetTransform().GetLocalPosition();
        EXPECT_GT(place.X, previous);
        EXPECT_NEAR(place.Y, place.X, 1e-4f) << "the curve rises to the right";
        previous = place.X;
    }
    EXPECT_GT(previous, 0);
}

TEST_F(AnimatedSymbolsCreatorTest, ATextTooQuickForItsLettersIsReported)
{
    // 0.3 is less than the 0.4 one letter needs. The creator reports it and stays idle.
    GetCreator().Start(GetCreator().Show(0.3f));
    Run(Seconds(0.1f));
    EXPECT_EQ(Log.Take(),
        std::vector<std::string> { "Whole text show duration should be bigger than single symbol show duration" });
    EXPECT_EQ(GetCreator().GetState(), AnimatedSymbolsCreator::AnimationState::Idle);
    GetCreator().Start(GetCreator().Hide(0.1f));
    EXPECT_EQ(Log.Take(),
        std::vector<std::string> { "Whole text hide duration should be bigger than single symbol hide duration" });
}

TEST_F(AnimatedSymbolsCreatorTest, AllLettersCanComeAtOnce)
{
    GetCreator().ShowImmediately(true);
    GetCreator().Start(GetCreator().Show(2));
    Run(Seconds(0.1f));
    EXPECT_EQ(Look(), "(S)(i)(t)(é)(!)");
    // At 0.5 all clips of 0.4 are over, so the 2 seconds asked for do not count here.
    Run(Seconds(0.4f));
    EXPECT_EQ(GetCreator().GetState(), AnimatedSymbolsCreator::AnimationState::Idle) << "they have come";
}

}
