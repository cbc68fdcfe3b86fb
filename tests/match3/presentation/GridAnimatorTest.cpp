/*
 * Interrupts the board's show and hide animations with one another and checks that the last one
 * asked for wins. Both tests look at the cell or chip at (0, 0) as a sample.
 */
#include "match3/presentation/GridAnimator.h"

#include "engine/graphics/Renderer.h"
#include "match3/board/chip/IChipPresenter.h"
#include "support/MechanicsLevel.h"

namespace Morvane::Match3 {

using GridAnimatorTest = MechanicsLevel;

TEST_F(GridAnimatorTest, ABoardCanBeHiddenWhileItAppears)
{
    Open("Red", 99, R"("rows": [ "....", "....", "....", "...." ])");
    const auto animator = Runner.Find<GridAnimator>();
    const auto isShown = [this] { return GetCell(0, 0).GetObject().IsActive(); };
    // Two seconds let the board appear in full; after 0.1 s hiding cuts the showing short.
    for (const float seconds : { 2.f, 0.1f }) {
        animator->PlayAnimation(Core::SimpleAnimationType::Show);
        Wait(seconds);
        EXPECT_TRUE(isShown());
        animator->PlayAnimation(Core::SimpleAnimationType::Hide);
        Wait(2);
        EXPECT_FALSE(isShown()) << seconds;
        EXPECT_FALSE(animator->IsAnimating());
    }
}

TEST_F(GridAnimatorTest, ABoardThatComesBackWhileItGoesShowsItsChips)
{
    Open("Red", 99, R"("rows": [ "....", "....", "....", "...." ])");
    const auto animator = Runner.Find<GridAnimator>();
    animator->PlayAnimation(Core::SimpleAnimationType::Hide);
    Wait(0.1f);
    animator->PlayAnimation(Core::SimpleAnimationType::Show);
    Wait(2);
    const auto picture = GetChip(0, 0).GetPresenter()->GetViewObject().GetInChildren<Engine::Renderer>();
    // A chip left shrunken by the hiding that was broken off would fail here, even though its
    // object is active.
    EXPECT_GT(picture->GetBounds().Width, 0.5f);
}

}
