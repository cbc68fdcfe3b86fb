#include "game/pet/SkinPoint.h"

#include "engine/Transform.h"
#include "engine/animation/Animator.h"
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
    EXPECT_GT(getDistance(), 0.9f * awake);
}

}
