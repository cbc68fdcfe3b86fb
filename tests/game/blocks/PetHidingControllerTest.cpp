/*
 * Checks that a pet slides between its shown and hidden positions and can turn round on the way.
 * The fixture provides the two services, loads the assets and then the scenes that name them. The
 * test unlocks the room by enabling a mode and locks it again by releasing it.
 */
#include "game/blocks/PetHidingController.h"

#include "core/app/controls/GameControlsSystem.h"
#include "core/state/variables/DataVariablesManager.h"
#include "engine/Transform.h"
#include "support/InjectedSceneTest.h"

namespace Morvane::Game {

class PetHidingControllerTest : public InjectedSceneTest {
protected:
    PetHidingControllerTest()
    {
        Provide<Core::GameControlsSystem, Core::DataVariablesManager>();
        LoadAsset("Room", R"({ "type": "GameControl" })");
        LoadAsset("mode", R"({ "type": "GameControlsMode", "_controls": [ [ "Room", "Unlocked" ] ] })");
        LoadAsset("activating", R"({ "type": "DataVariableAssetEvent" })");
        InjectedSceneTest::Load(
            R"({ "name": "Services", "components": [ { "type": "GameControlsSystem" }, { "type": "DataVariablesManager" } ] })");
        // The pet starts at 5, between its shown place at 0 and its hidden one at 10, so either
        // end shows that it has moved.
        InjectedSceneTest::Load(R"({ "name": "Pet", "position": [5, 0], "components": [
            { "type": "GameControlActivityCondition", "_gameControl": "Room" },
            { "type": "PetHidingController", "_visualActivityCondition": "@Pet", "_roomActivatingEvent": "activating",
              "_showDuration": 1, "_showPosition": [0, 0], "_hideDuration": 1, "_hidePosition": [10, 0] } ] })");
    }

    float GetX() { return GetObject("Pet").GetTransform().GetPosition().X; }
};

TEST_F(PetHidingControllerTest, ItTurnsBackHalfWay)
{
    Run(Seconds(1.1f));
    EXPECT_EQ(GetX(), 10) << "hidden at first";
    auto shown = Get<Core::GameControlsSystem>("Services")
                     .EnableMode(Engine::AssetStore::Current().Load<Core::GameControlsMode>("mode"));
    Run(Seconds(0.5f));
    EXPECT_NEAR(GetX(), 5, 0.4f);
    shown.Release();
    Run(Seconds(0.5f));
    // The way back takes the full second from wherever the pet turns: after half of it, 5 + 5 / 2
    // = 7.5. At the speed of a whole trip it would already be at 10.
    EXPECT_NEAR(GetX(), 7.5f, 0.4f);
    Run(Seconds(1));
    EXPECT_EQ(GetX(), 10);
}

}
