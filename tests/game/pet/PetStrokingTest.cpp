/*
 * Checks the pet's face while a hand or a brush touches it. GetLook reads the values that its
 * model is drawn with, where 1 means that a look is fully there.
 */
#include "game/pet/PetStroking.h"

#include "engine/models/ModelRenderer.h"
#include "support/CareGameTest.h"

namespace Morvane::Game {

class PetStrokingTest : public CareGameTest {
protected:
    static float GetLook(const char* name)
    {
        return GetPet().GetObject().Get<Engine::ModelRenderer>()->Values.Get(name);
    }
    bool EnjoysTheHand()
    {
        Press({ -1, 1 });
        DragTo({ 1, 1 }, 0.5f);
        Release();
        Run(Seconds(0.2f));
        return GetLook("_Happy") == 1;
    }
};

TEST_F(PetStrokingTest, ThePetEnjoysTheHandUnlessItHoldsATool)
{
    EXPECT_TRUE(EnjoysTheHand());
    // The joy of the first stroke has to fade, or the second check would see what is left of it.
    Run(Seconds(4));
    Play("progression/activities/eyes");
    Run(Seconds(3));
    EXPECT_FALSE(EnjoysTheHand()) << "its eyes must be seen";
}

TEST_F(PetStrokingTest, ThePetWatchesTheBrushAndClosesItsEyesWhenItIsBrushed)
{
    GetFur().Set("_FurColor", Engine::Vector4 { 0.9f, 0.6f, 0.3f, 1 });
    Play("progression/activities/brush");
    Activity->SetState("Comb");
    Run(Seconds(2));
    EXPECT_LT(GetLook("_Closed"), 1);
    Press({ 0, 1 });
    // The button is still held here; the eyes must open again after the release.
    Run(Seconds(0.5f));
    EXPECT_EQ(GetLook("_Closed"), 1);
    Release();
    Run(Seconds(0.5f));
    EXPECT_LT(GetLook("_Closed"), 1);
}

}
