/*
 * Checks the pet's laugh and how often its pose is renewed. The laugh is seen by the picture on
 * its mouth, the pose by a version number that grows as the pose changes.
 */
#include "game/pet/PetIdle.h"

#include "engine/models/ModelRenderer.h"
#include "support/GameTest.h"

namespace Morvane::Game {

class PetIdleTest : public GameTest {
protected:
    std::string GetMouth()
    {
        const auto& pictures = Pet->GetObject().Get<Engine::ModelRenderer>()->GetPictures();
        // The result of the search is used at once, so the model must have a patch named Mouth.
        return std::ranges::find(pictures, "Mouth", &Engine::ModelRenderer::PatchPicture::Patch)->Picture->GetPath();
    }

    Engine::Ref<PetIdle> Pet = World->Find<PetIdle>();
};

TEST_F(PetIdleTest, LaughsForAWhileWhenStroked)
{
    CloseWishes();
    Run(Seconds(3));
    const std::string laugh = "pictures/pet/laugh";
    EXPECT_NE(GetMouth(), laugh);
    Pet->BeHappy();
    Run(Seconds(0.5f));
    EXPECT_EQ(GetMouth(), laugh);
    Run(Seconds(3));
    EXPECT_NE(GetMouth(), laugh);

    Pet->BeHappy();
    // Opening and closing the settings must end a laugh that has just begun.
    Tap("scenes/home", "Screen/Settings");
    Tap("popups/settings", "Panel/Close");
    EXPECT_NE(GetMouth(), laugh) << "what comes after a popup is another matter";
}

TEST_F(PetIdleTest, MovesInFewerPicturesWhileThePlayerWorksElsewhere)
{
    CloseWishes();
    const auto& body = *Pet->GetObject().Get<Engine::ModelRenderer>();
    const auto countPictures = [&] {
        const uint32_t before = body.GetPoseVersion();
        for (int frame = 0; frame < 240; ++frame) {
            World->Frame();
            body.GetVertices(); // they follow when somebody looks
        }
        return body.GetPoseVersion() - before;
    };
    const uint32_t watched = countPictures();
    World->FocusApplication(false);
    // The product is taken before the division, as 2 / 3 alone would be 0 in whole numbers. If 240
    // pictures were counted before, at most 159 may follow now.
    EXPECT_LT(countPictures(), watched * 2 / 3);
}

}
