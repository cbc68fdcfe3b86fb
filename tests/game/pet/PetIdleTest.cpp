#include "game/pet/PetIdle.h"

#include "engine/models/ModelRenderer.h"
#include "support/SceneTest.h"

namespace Morvane::Game {

class PetIdleTest : public SceneTest {
protected:
    std::string GetMouth()
    {
        const auto& pictures = Get<Engine::ModelRenderer>("Kitten").GetPictures();
        return std::ranges::find(pictures, "Mouth", &Engine::ModelRenderer::PatchPicture::Patch)->Picture->GetPath();
    }
};

TEST_F(PetIdleTest, LaughsForAWhileWhenStroked)
{
    Load(R"({ "template": "pet/kitten" })");
    Run(0.5f);
    const auto calm = GetMouth();
    Get<PetIdle>("Kitten").BeHappy();
    Run(0.5f);
    EXPECT_NE(GetMouth(), calm);
    Run(3);
    EXPECT_EQ(GetMouth(), calm);
}

}
