/*
 * Runs the layout step of a frame: canvases fit themselves first, then the controllers arrange,
 * with an event before and after. Controllers are sorted only when the order was marked as
 * changed.
 */
#include "engine/ui/LayoutSystem.h"

#include "engine/ui/Canvas.h"
#include "engine/ui/LayoutController.h"

#include <algorithm>

namespace Morvane::Engine {

void LayoutSystem::Add(LayoutController& controller)
{
    _controllers.push_back(&controller);
    MarkOrderChanged();
}

void LayoutSystem::OnLayout()
{
    for (Canvas* canvas : _canvases)
        canvas->FitToChanges();
    WillLayOut.Raise();
    LayOut();
    LaidOut.Raise();
}

void LayoutSystem::LayOut()
{
    if (!std::exchange(_isInOrder, true))
        std::ranges::stable_sort(_controllers, {}, [](const LayoutController* controller) {
            int depth = 0;
            for (const auto* above = controller->GetObject().GetParent(); above; above = above->GetParent())
                ++depth;
            // Depth counts before the rest: at depth 2, one that arranges itself gets 4 and others
            // get 5, still ahead of 6 at depth 3.
            return 2 * depth + !controller->ArrangesItself();
        });
    for (const Axis axis : { Axis::Horizontal, Axis::Vertical })
        for (LayoutController* controller : _controllers)
            controller->Arrange(axis);
}

}
