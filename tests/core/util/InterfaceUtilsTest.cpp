/*
 * Checks two helpers for the interface in a running scene. SnapTo turns a place in the content
 * into a scroll position, and TryCancelGesture hands a finger from a gesture that has failed to
 * another object. The second test drives real pointers frame by frame, because gestures change
 * state only as the world runs.
 */
#include "core/util/InterfaceUtils.h"

#include "engine/graphics/Camera.h"
#include "engine/input/DragGesture.h"
#include "engine/input/Pointers.h"
#include "engine/input/TapGesture.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/ScrollView.h"
#include "support/SceneTest.h"

namespace Morvane::Core {

class InterfaceUtilsTest : public SceneTest { };

TEST_F(InterfaceUtilsTest, AViewSnapsToAPlaceAsFarAsItsContentReaches)
{
    Load(R"({ "name": "Screen", "components": [{ "type": "RectTransform" }, { "type": "Canvas" }], "children": [
        { "name": "View", "components": [{ "type": "RectTransform", "size": [400, 100] },
            { "type": "ScrollView", "content": "@Screen/View/Content", "horizontal": true, "vertical": false }],
          "children": [{ "name": "Content", "components": [{ "type": "RectTransform", "size": [1000, 100] }] }] }] })");
    auto& view = Get<Engine::ScrollView>("Screen/View");
    // The content is 1000 wide in a view of 400, so it can travel 600: 300 / 600 = 0.5. Places
    // past either end stop at 1 or 0.
    for (const auto& [place, position] : { std::pair(300.f, 0.5f), { 900.f, 1.f }, { -5.f, 0.f } }) {
        InterfaceUtils::SnapTo(view, { place, 0 });
        EXPECT_NEAR(view.GetNormalizedPosition().X, position, 0.001f) << place;
    }
    // Content as wide as its view leaves a travel of 0, which must not be divided by.
    Get<Engine::RectTransform>("Screen/View/Content").SetWidth(400);
    const auto before = view.GetContent()->GetAnchoredPosition();
    InterfaceUtils::SnapTo(view, { 300, 0 });
    EXPECT_EQ(view.GetContent()->GetAnchoredPosition(), before) << "there is nowhere to go";
}

TEST_F(InterfaceUtilsTest, AFingerThatLeavesAButtonMovesTheCamera)
{
    Load(R"({ "name": "Camera", "components": [{ "type": "Camera" }, { "type": "DragGesture" }] })");
    Load(R"({ "name": "Button", "components": [{ "type": "TouchArea" }, { "type": "TapGesture" }] })");
    auto& tap = Get<Engine::TapGesture>("Button");
    auto& camera = GetObject("Camera");
    // The tap fails once the finger moves too far, and only then does the camera get it.
    const auto passOn = tap.StateChanged.Add([&](Engine::GestureState state) {
        if (state == Engine::GestureState::Failed)
            InterfaceUtils::TryCancelGesture(tap, camera);
    });
    const Counter dragged(Get<Engine::DragGesture>("Camera").Started);

    auto& pointers = World->GetSystem<Engine::Pointers>();
    const auto place = Engine::Camera::GetMain()->WorldToScreen({ 0, 0 }).Flat();
    pointers.Press(0, place);
    // The finger moves in steps, each with its own frame, so there is movement left for the drag
    // after the tap has failed.
    for (const float way : { 0.f, 100.f, 200.f, 300.f }) {
        pointers.Move(0, place + Engine::Vector2 { way, 0 });
        RunFrame();
    }
    EXPECT_EQ(dragged, 1);
    EXPECT_FALSE(pointers.HasExclusive());
}

}
