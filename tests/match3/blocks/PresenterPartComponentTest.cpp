/*
 * Checks that a part moved out of its view's hierarchy lives on by itself, yet is destroyed once
 * that view is disposed.
 */
#include "support/InjectedSceneTest.h"

namespace Morvane::Match3 {

class PresenterPartComponentTest : public InjectedSceneTest { };

TEST_F(PresenterPartComponentTest, WhatWasTakenOutOfAViewGoesWithIt)
{
    auto& view = Load(R"({ "name": "Box", "children": [
        { "name": "Lid", "components": [ { "type": "PresenterPartComponent" } ] } ] })");
    const Engine::Ref lid(GetObject("Box/Lid"));
    lid->SetParent(nullptr);
    Run(1);
    EXPECT_TRUE(lid);
    Instantiator.DisposeGameObject(view);
    Run(1);
    EXPECT_FALSE(lid);
}

}
