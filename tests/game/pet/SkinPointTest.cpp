/*
 * Checks that points on the skin follow the pet as it moves, and that what hangs on them is drawn
 * before or behind it as the view demands.
 */
#include "game/pet/SkinPoint.h"

#include "engine/Transform.h"
#include "engine/animation/Animator.h"
#include "engine/graphics/SpriteRenderer.h"
#include "support/CareGameTest.h"

namespace Morvane::Game {

class SkinPointTest : public CareGameTest { };

TEST_F(SkinPointTest, TheBowStaysBelowTheMouthOfAPetThatNodsOff)
{
    const auto getDistance = [&pet = GetPet().GetObject()] {
        return pet.FindChild("PointMouth")->GetTransform().GetPosition().Y
            - pet.FindChild("PointNeck")->GetTransform().GetPosition().Y;
    };
    Run(Seconds(1));
    const float awake = getDistance();
    GetPet().GetObject().Get<Engine::Animator>()->SetTrigger("Nap");
    Run(Seconds(3));
    // The nap may take at most a tenth of the distance between mouth and neck that the pet had
    // awake.
    EXPECT_GT(getDistance(), 0.9f * awake);
}

TEST_F(SkinPointTest, AMiteOnTheFarCheekLiesBehindThePet)
{
    GetPet().AddModifier(Engine::AssetStore::Current().Load<PetModifier>("pet/modifiers/mites"));
    const auto mite = GetPet().GetObject().FindChild("PointCheekRight")->GetInChildren<Engine::SpriteRenderer>();
    const int body = GetPet().GetObject().GetInChildren<Engine::ModelRenderer>()->GetSortingOrder();
    RunFrame();
    EXPECT_GT(mite->GetSortingOrder(), body);
    GetPet().GetTransform().SetRotation(Engine::Quaternion::FromEuler({ 0, -120, 0 }));
    // The order is worked out anew in a frame. Turned by -120 degrees, the right cheek lies on the
    // far side, so the mite must drop below the body's order.
    RunFrame();
    EXPECT_LT(mite->GetSortingOrder(), body);
}

}
