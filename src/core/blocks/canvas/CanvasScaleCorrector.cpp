/*
 * Cancels the canvas's scaling by giving the object the inverse of its local scale. Waking finds
 * the canvas and corrects once; later updates divide again only when that scale has changed.
 */
#include "core/blocks/canvas/CanvasScaleCorrector.h"

#include "engine/SceneObject.h"
#include "engine/Transform.h"
#include "engine/TypeBuilder.h"
#include "engine/ui/Canvas.h"

namespace Morvane::Core {

REGISTER_TYPE(CanvasScaleCorrector);

void CanvasScaleCorrector::OnWake()
{
    _canvas = GetObject().GetInParents<Engine::Canvas>();
    Correct();
}

void CanvasScaleCorrector::Correct()
{
    if (!_canvas)
        return;
    const auto scale = _canvas->GetTransform().GetLocalScale();
    if (scale == _canvasScale || scale.X == 0 || scale.Y == 0 || scale.Z == 0) // before its first layout
        return;
    _canvasScale = scale;
    // A canvas scaled to 0.5 gives 2 here, and 0.5 * 2 is 1 again.
    GetTransform().SetLocalScale({ 1 / scale.X, 1 / scale.Y, 1 / scale.Z });
}

}
