/*
 * Raises the events of the compliment system and of the completion rule by hand in an opened
 * level, and checks which state the animator of the pet's face reaches. No move is played: the
 * order of the raised states stands for the course of a game, and the time run afterwards lets the
 * animator follow.
 */
#include "game/ui/level/CharacterExpressionAnimationSystem.h"

#include "engine/Scene.h"
#include "engine/animation/Animator.h"
#include "match3/levels/completion/ILevelCompletionRule.h"
#include "match3/presentation/GridAnimator.h"
#include "match3/rules/feedback/ComplimentSystem.h"
#include "support/GameTest.h"

namespace Morvane::Game {

class CharacterExpressionAnimationSystemTest : public GameTest {
protected:
    using State = Match3::LevelCompletionState;

    void SetUp() override
    {
        GameTest::SetUp();
        // The level has to be open before the lookups below, which search its scene.
        OpenLevel();
        _compliments = Find<Match3::ComplimentSystem>("scenes/match3");
        _rule = Find<Match3::ILevelCompletionRule>("scenes/match3");
        const auto& board = World->FindSceneByPath("scenes/match3")->GetRoots().back();
        _face =
            board->GetInChildren<CharacterExpressionAnimationSystem>()->GetObject().GetInChildren<Engine::Animator>();
    }

    Engine::Ref<Match3::ComplimentSystem> _compliments;
    Engine::Ref<Match3::ILevelCompletionRule> _rule;
    Engine::Ref<Engine::Animator> _face;
};

TEST_F(CharacterExpressionAnimationSystemTest, ThePetCheersTheWinThatComesWithACompliment)
{
    // Compliment and win come without a frame between them, and the win has to prevail.
    _compliments->OnPlay.Raise();
    _rule->LevelCompletionStateChanged.Raise(State::Succeeding);
    Run(Seconds(1));
    EXPECT_TRUE(_face->IsInState("Win"));
    _compliments->OnPlay.Raise();
    Run(Seconds(0.5f));
    EXPECT_TRUE(_face->IsInState("Win")) << "a compliment doesn't end the cheering";
}

TEST_F(CharacterExpressionAnimationSystemTest, ThePetCheersTheWinWithTheLastMove)
{
    // The last move first looks like a loss and then turns into a win, so the pet has to give up
    // the failing face again.
    for (const auto state : { State::Failing, State::Succeeding, State::Succeeded }) {
        _rule->LevelCompletionStateChanged.Raise(state);
        Run(Seconds(0.1f));
    }
    Run(Seconds(1));
    EXPECT_TRUE(_face->IsInState("Win"));

    Find<Match3::GridAnimator>("scenes/match3")->PlayAnimation(Core::SimpleAnimationType::Hide);
    Run(Seconds(2));
    EXPECT_FALSE(_face->GetObject().IsActive()) << "there is one in the popup now";
}

TEST_F(CharacterExpressionAnimationSystemTest, ThePetPlaysOnWhenAGoalGetsAwayAgain)
{
    _rule->LevelCompletionStateChanged.Raise(State::Succeeding);
    Run(Seconds(1));
    _rule->LevelCompletionStateChanged.Raise(State::NotCompleted);
    Run(Seconds(1));
    EXPECT_TRUE(_face->IsInState("Idle"));

    // The four states come in one go, with no frame between them. What counts is the last one,
    // although a win was announced on the way.
    for (const auto state : { State::Succeeding, State::NotCompleted, State::Failing, State::Failed })
        _rule->LevelCompletionStateChanged.Raise(state);
    Run(Seconds(1));
    EXPECT_TRUE(_face->IsInState("Fail")) << "it was the last move";
}

}
