/*
 * Combs the pet with a dragged finger and reads the result from the W component of the fur's
 * _FurColor, which starts at 1 and falls as the fur gets smooth. Each test sets the colour before
 * it plays the activity, jumps to the Comb state, gives the tool two seconds to come and presses
 * on it. The finger then stays down, so each DragTo is a stroke.
 */
#include "core/state/variables/DataVariablesManager.h"
#include "game/care/comb/CombController.h"
#include "support/CareGameTest.h"

namespace Morvane::Game {

class ActivityActionCombTest : public CareGameTest { };

TEST_F(ActivityActionCombTest, OnlyStrokesOnTheFurSmoothIt)
{
    GetFur().Set("_FurColor", Engine::Vector4 { 0.9f, 0.6f, 0.3f, 1 });
    Play("progression/activities/brush");
    RunFrame();
    Activity->SetState("Comb");
    Run(Seconds(2));
    const auto comb = FindTool<CombController>();
    Press(comb->GetUiTransformTarget().GetPosition().Flat());
    DragTo({ 4, -7.5f }, 0.3f);
    DragTo({ -4, -7.5f }, 1);
    EXPECT_EQ(GetFur().GetVector("_FurColor").W, 1) << "beside the pet";

    DragTo({ 0, -1 }, 0.5f);
    DragTo({ 1, 0 }, 0.5f);
    const auto color = GetFur().GetVector("_FurColor");
    EXPECT_LT(color.W, 1);
    EXPECT_GT(color.W, 0.5f);
    const auto asset = Engine::AssetStore::Current().Load<Core::DataVariableAssetFloat>("care/comb/clean-factor");
    const auto clean = Find<Core::DataVariablesManager>("scenes/home")->GetVariableShared<float>(asset);
    // The shared variable holds the complement of W: with W at 0.8 it must read 0.2.
    EXPECT_FLOAT_EQ(clean->GetValue(), 1 - color.W);

    // Stops as soon as the state is left; twelve rounds are the limit if it never is.
    for (int i = 0; i < 12 && IsIn("Comb"); ++i) {
        DragTo({ -1, 0 }, 0.4f);
        DragTo({ 1, -1 }, 0.4f);
    }
    Run(Seconds(2));
    EXPECT_LT(GetFur().GetVector("_FurColor").W, 0.3f) << "as smooth as fur can be";
    EXPECT_FALSE(IsIn("Comb"));
}

TEST_F(ActivityActionCombTest, OnlyTheWayOfTheCombCounts)
{
    GetFur().Set("_FurColor", Engine::Vector4 { 0.9f, 0.6f, 0.3f, 1 });
    Play("progression/activities/brush");
    RunFrame();
    Activity->SetState("Comb");
    Run(Seconds(2));
    Press(FindTool<CombController>()->GetUiTransformTarget().GetPosition().Flat());
    DragTo({ -0.6f, -1 }, 0.5f);
    const auto stroke = [this](Engine::Vector2 place, float seconds) {
        const float before = GetFur().GetVector("_FurColor").W;
        DragTo(place, seconds);
        return before - GetFur().GetVector("_FurColor").W;
    };
    const float quick = stroke({ 0.6f, -1 }, 0.1f);
    EXPECT_GT(quick, 0.03f);
    // The way back covers the same 1.2 units in 1 s instead of 0.1 s and must smooth as much, so
    // time has no say.
    EXPECT_NEAR(stroke({ -0.6f, -1 }, 1), quick, 0.001f);
}

}
