/*
 * Checks the push that an explosion gives to the pictures around it. The first test steps a single
 * effect by hand, without a board. The level tests read the displacement from the renderers, to
 * see that frozen chips and chips on their way to a goal stay out of it. The last one fills the
 * system to its limit and counts the expiry calls.
 */
#include "engine/Transform.h"
#include "engine/graphics/Renderer.h"
#include "engine/graphics/SpriteRenderer.h"
#include "match3/board/chip/IChipPresenter.h"
#include "match3/presentation/hud/RequirementViewProvider.h"
#include "match3/specials/ExplosionEffectSystem.h"
#include "support/Board.h"
#include "support/MechanicsLevel.h"
#include "support/SceneTest.h"

#include <gtest/gtest.h>

namespace Morvane::Match3 {

TEST(ExplosionEffectTest, AWaveRunsOutwardsAndPushesWhatItMeets)
{
    ExplosionEffectSystem::Effect effect({}, {}, {});
    EXPECT_EQ(effect.GetPush({ 2, 0 }), Engine::Vector2());
    // Update() answers whether the wave is over: not yet at 0.185 seconds, but at 0.371, when the
    // radius has reached 3.
    EXPECT_FALSE(effect.Update(0.185f));
    EXPECT_NEAR(effect.GetRadius(), 1.89f, 0.01f);
    EXPECT_GT(effect.GetPush({ 2, 0 }).X, 0.2f);
    // The push points away from the centre, so its sign follows the side on which the point lies.
    EXPECT_LT(effect.GetPush({ 0, -2 }).Y, -0.2f);
    EXPECT_EQ(effect.GetPush({ 0.5f, 0.5f }), Engine::Vector2()) << "it is blown up itself";
    EXPECT_EQ(effect.GetPush({ 5, 0 }), Engine::Vector2());
    EXPECT_TRUE(effect.Update(0.186f));
    EXPECT_FLOAT_EQ(effect.GetRadius(), 3);
    EXPECT_NEAR(effect.GetPush({ 3, 0 }).X, 0, 0.001f) << "nothing jumps back";

    ExplosionEffectSystem::EffectSettings fromThePoint;
    fromThePoint.MinRadius = 0;
    // A point in the centre has distance zero and no direction. The answer must still be a plain
    // zero vector.
    EXPECT_EQ(ExplosionEffectSystem::Effect({}, fromThePoint, {}).GetPush({}), Engine::Vector2());
}

class ExplosionOnBoardTest : public MechanicsLevel { };

TEST_F(ExplosionOnBoardTest, WhatIsHeldInItsPlaceIsNotPushed)
{
    // The ice lies on (2, 0), right below the explosion at (2, 1). The chip at (1, 1) is just as
    // near but free, so only the ice can make the difference.
    Open("Ice", 1, R"("rows": [ ".....", "....." ], "layers": { "ice": [ ".....", "..*.." ] })");
    Runner.Find<ExplosionEffectSystem>()->CreateExplosion(GetCell(2, 1).GetTransform().GetPosition(), {});
    Wait(0.1f);
    const auto isPushed = [this](int x, int y) {
        const auto& view = GetChip(x, y).GetPresenter()->GetViewObject();
        return view.GetInChildren<Engine::Renderer>()->Values.GetVector("_Displacement") != Engine::Vector4();
    };
    EXPECT_TRUE(isPushed(1, 1));
    EXPECT_FALSE(isPushed(2, 0)) << "frozen";
}

TEST_F(ExplosionOnBoardTest, WhatFliesToItsGoalIsNotPushed)
{
    Open("Red", 9, R"("rows": [ "RGR", "GBG", "RGR" ])");
    Replace(1, 1, "bomb").Impacts.ScheduleActivation()->Perform();
    Wait(0.2f);
    const auto flights = Runner.Find<RequirementViewProvider>()->GetObject().GetChildren();
    // The four red corners; the green chips between them are not asked for.
    EXPECT_EQ(flights.size(), 4u);
    for (const auto& flight : flights)
        for (const auto& picture : flight->GetAllInChildren<Engine::Renderer>())
            EXPECT_EQ(picture->Values.GetVector("_Displacement"), Engine::Vector4());
}

TEST(ExplosionEffectTest, OneTooManyIsOverAtOnce)
{
    Board board("A");
    auto& object = Engine::SceneObject::Create("Effects");
    auto& system = object.Add<ExplosionEffectSystem>();
    Engine::Event<> over;
    const Counter count(over);
    const Engine::Handler<> expired(object, [&] { over.Raise(); });
    for (int i = 0; i < 30; ++i)
        system.CreateExplosion({}, {}, expired);
    EXPECT_EQ(count, 0);
    // The thirty before it are still running, so this one is refused, yet its handler is called at
    // once. Whoever waits for the end is not left waiting.
    system.CreateExplosion({}, {}, expired);
    EXPECT_EQ(count, 1);
    EXPECT_EQ(board.Log.Take(),
        std::vector<std::string> { "Failed to create explosion. Maximum explosion count = 30 reached" });
    board.Run(30);
    // The thirty that ran out by themselves and the refused one.
    EXPECT_EQ(count, 31);
    EXPECT_TRUE(system.GetEffects().empty());
}

}
