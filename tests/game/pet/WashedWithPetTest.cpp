/*
 * Checks that mud on another object follows the pet's own: the sprite is visible beside the dirty
 * pet and wholly transparent one frame after the pet gets the clean modifier.
 */
#include "game/pet/WashedWithPet.h"

#include "engine/graphics/SpriteRenderer.h"
#include "support/CareGameTest.h"

namespace Morvane::Game {

class WashedWithPetTest : public CareGameTest { };

TEST_F(WashedWithPetTest, MudComesOffWithThatOfThePet)
{
    auto& boot = Engine::SceneObject::Create("Boot");
    const auto& mud = boot.Add<Engine::SpriteRenderer>();
    boot.Add<WashedWithPet>();
    Find<Core::Instantiator>("scenes/home")->Prepare(boot);
    RunFrame();
    EXPECT_GT(mud.GetColor().A, 0.5f);
    GetPet().AddModifier(Engine::AssetStore::Current().Load<PetModifier>("pet/modifiers/clean"));
    RunFrame();
    EXPECT_EQ(mud.GetColor().A, 0);
}

}
