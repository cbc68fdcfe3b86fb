/*
 * Helps with anchors, layout values, scrolling and the handover of touches. The functions keep no
 * state; SnapTo and TryCancelGesture work through systems of the current world.
 */
#include "core/util/InterfaceUtils.h"

#include "engine/input/Gesture.h"
#include "engine/input/Pointers.h"
#include "engine/ui/LayoutElement.h"
#include "engine/ui/LayoutSystem.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/ScrollView.h"

#include <algorithm>

namespace Morvane::Core::InterfaceUtils {

void SetAnchorsToCenter(Engine::RectTransform& rectangle)
{
    rectangle.SetAnchorMin({ 0.5f, 0.5f });
    rectangle.SetAnchorMax({ 0.5f, 0.5f });
}

void CopyValues(const Engine::LayoutElement& from, Engine::LayoutElement& to)
{
    to.IsIgnoringLayout = from.IsIgnoringLayout;
    to.Priority = from.Priority;
    to.Minimum = from.Minimum;
    to.Preferred = from.Preferred;
    to.Flexible = from.Flexible;
}

void SnapTo(Engine::ScrollView& view, Engine::Vector2 place)
{
    // The sizes below are results of the layout, so it has to be brought up to date first.
    Engine::World::Current().GetSystem<Engine::LayoutSystem>().LayOut();
    const auto& viewport = dynamic_cast<Engine::RectTransform&>(view.GetTransform());
    const float hidden = view.GetContent()->GetSize().X - viewport.GetSize().X;
    // Content 1000 wide in a view of 400 hides 600: place 300 gives 0.5, and 900 stops at 1.
    // Content that fits has nothing to divide by and stays at 0.
    view.SetHorizontalPosition(hidden > 0 ? std::clamp(place.X / hidden, 0.f, 1.f) : 0);
}

void TryCancelGesture(Engine::Gesture& gesture, Engine::SceneObject& heir)
{
    auto& pointers = Engine::World::Current().GetSystem<Engine::Pointers>();
    // Going on would replace the exclusive objects that someone else has set, and clear them at
    // the end.
    if (pointers.HasExclusive() || !gesture.GetPointer())
        return;
    pointers.SetExclusive({ heir });
    pointers.Return(gesture.GetPointer()->Id);
    pointers.ClearExclusive();
}

}
