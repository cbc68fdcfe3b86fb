/*
 * Turns the gesture's events into the tool's own. Start, Move and Finish first call their virtual
 * hook and then raise the public event, so listeners find the subclass's work already done.
 */
#include "game/care/DraggedTool.h"

#include "engine/Transform.h"
#include "engine/TypeBuilder.h"

namespace Morvane::Game {

REGISTER_TYPE(DraggedTool);

void DraggedTool::Describe(Engine::TypeBuilder<DraggedTool>& type)
{
    type.Base<CareTool>()
        .Field("_transformGesture", &DraggedTool::_transformGesture)
        .Field("_leaning", &DraggedTool::_leaning)
        .Field("_leaningCurve", &DraggedTool::_leaningCurve);
}

void DraggedTool::OnEnabled()
{
    _transformGesture->Started.Add(WhileEnabled(this), &DraggedTool::Start);
    _transformGesture->Dragged.Add(WhileEnabled(this), &DraggedTool::Move);
    _transformGesture->Completed.Add(WhileEnabled(this), &DraggedTool::Finish);
    _transformGesture->Returned.Add(WhileEnabled(this), &DraggedTool::OnReturned);
}

void DraggedTool::Start()
{
    OnTransformStart();
    TransformStarted.Raise();
}

void DraggedTool::Move()
{
    OnTransform();
    Transformed.Raise();
}

void DraggedTool::Finish()
{
    OnTransformComplete();
    TransformFinished.Raise();
}

void DraggedTool::Lean()
{
    // The curve turns the target's X into an angle, which is set outright and not added, so the
    // leaning can't build up from frame to frame.
    if (_leaning)
        _leaning->SetLocalRotation(
            Engine::Quaternion::AroundView(_leaningCurve.Evaluate(GetUiTransformTarget().GetPosition().X)));
}

}
