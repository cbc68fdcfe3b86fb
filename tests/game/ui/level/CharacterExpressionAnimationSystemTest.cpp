#include "game/ui/level/CharacterExpressionAnimationSystem.h"

#include "engine/Scene.h"
#include "engine/animation/Animator.h"
#include "match3/levels/completion/ILevelCompletionRule.h"
#include "match3/presentation/GridAnimator.h"
#include "match3/rules/feedback/ComplimentSystem.h"
#include "support/GameTest.h"

namespace Morvane::Game {

class CharacterExpressionAnimationSystemTest : public GameTest { };

TEST_F(CharacterExpressionAnimationSystemTest, ThePetCheersTheWinThatComesWithACompliment)
{
    using State = Match3::LevelCompletionState;
    OpenLevel();
    const auto compliments = Find<Match3::ComplimentSystem>("scenes/match3");
    const auto rule = Find<Match3::ILevelCompletionRule>("scenes/match3");
    const auto& board = World->FindSceneByPath("scenes/match3")->GetRoots().back();
    const auto face =
        board->GetInChildren<CharacterExpressionAnimationSystem>()->GetObject().GetInChildren<Engine::Animator>();

    compliments->OnPlay.Raise();
    rule->LevelCompletionStateChanged.Raise(State::Succeeding);
    Run(Seconds(0.5f));
    EXPECT_TRUE(face->IsInState("Happy"));
    rule->LevelCompletionStateChanged.Raise(State::Succeeded);
    Run(Seconds(0.5f));
    EXPECT_TRUE(face->IsInState("Win"));
    compliments->OnPlay.Raise();
    Run(Seconds(0.5f));
    EXPECT_TRUE(face->IsInState("Win")) << "a compliment doesn't end the cheering";

    Find<Match3::GridAnimator>("scenes/match3")->PlayAnimation(Core::SimpleAnimationType::Hide);
    Run(Seconds(2));
    EXPECT_FALSE(face->GetObject().IsActive()) << "there is one in the popup now";
}

}
