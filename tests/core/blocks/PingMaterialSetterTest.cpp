/*
 * Checks that a clip which animates the setter's value reaches the model on a child object: the
 * track goes from 0 to 1 in one second, so the factor is near 0.5 halfway and stays at 1 after the
 * end.
 */
#include "core/blocks/PingMaterialSetter.h"

#include "support/SceneTest.h"

namespace Morvane::Core {

using PingMaterialSetterTest = SceneTest;

TEST_F(PingMaterialSetterTest, AClipChangesTheLooksOfTheModelBelow)
{
    LoadAsset("gleam", R"({ "type": "Clip", "tracks": { "PingMaterialSetter._value": [ [0, 0], [1, 1] ] } })");
    Load(R"({ "name": "Pet", "components": [
            { "type": "ClipPlayer", "clip": "gleam", "playOnWake": true }, { "type": "PingMaterialSetter" } ],
        "children": [ { "name": "Body", "components": [ { "type": "ModelRenderer", "model": "models/kitten" } ] } ] })");
    const auto& values = Get<Engine::ModelRenderer>("Pet/Body").Values;
    Run(Seconds(0.5f));
    EXPECT_NEAR(values.Get("_PingFactor"), 0.5f, 0.05f);
    Run(Seconds(1));
    EXPECT_NEAR(values.Get("_PingFactor"), 1, 0.01f);
}

}
