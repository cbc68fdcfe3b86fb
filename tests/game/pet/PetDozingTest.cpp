/*
 * Checks when the pet falls asleep for want of company and what keeps it awake. Time is run in
 * long stretches, and the animator's state tells what the pet is doing.
 */
#include "game/pet/PetDozing.h"

#include "engine/animation/Animator.h"
#include "engine/input/Keyboard.h"
#include "support/CareGameTest.h"

namespace Morvane::Game {

class PetDozingTest : public CareGameTest { };

TEST_F(PetDozingTest, ThePetNodsOffWhenItIsLeftAloneAndWakesWithAYawn)
{
    const auto& animator = *GetPet().GetObject().Get<Engine::Animator>();
    Run(Seconds(55));
    EXPECT_TRUE(animator.IsInState("Doze"));
    World->GetSystem<Engine::Pointers>().Hover({ 10, 10 });
    Run(Seconds(1));
    EXPECT_TRUE(animator.IsInState("Yawn"));
    Run(Seconds(20));
    EXPECT_FALSE(animator.IsInState("Doze"));
}

TEST_F(PetDozingTest, ThePetStaysAwakeWhileThePlayerTypes)
{
    for (const char* letter : { "M", "i", "n", "k", "a" }) {
        // Five letters at 20 seconds each make 100 seconds, far beyond the 55 that send it to
        // sleep, so each letter must start the waiting again.
        Run(Seconds(20));
        World->GetSystem<Engine::Keyboard>().Type(letter);
        EXPECT_FALSE(GetPet().GetObject().Get<Engine::Animator>()->IsInState("Doze")) << letter;
    }
}

TEST_F(PetDozingTest, ThePetThatWasAwayNodsOffAgain)
{
    auto& pet = GetPet().GetObject();
    const auto& animator = *pet.Get<Engine::Animator>();
    Run(Seconds(55));
    pet.SetActive(false);
    Run(Seconds(1));
    pet.SetActive(true);
    Run(Seconds(1));
    // The 55 seconds from before do not count any more; the pet needs a whole new wait.
    EXPECT_FALSE(animator.IsInState("Doze"));
    Run(Seconds(55));
    EXPECT_TRUE(animator.IsInState("Doze"));
}

}
