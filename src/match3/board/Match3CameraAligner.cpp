#include "match3/board/Match3CameraAligner.h"

#include "core/app/notifiers/PositionChangeNotifier.h"
#include "engine/SceneObject.h"
#include "engine/Transform.h"
#include "engine/TypeBuilder.h"
#include "engine/graphics/Camera.h"
#include "engine/ui/Canvas.h"

namespace Morvane::Match3 {

REGISTER_TYPE(Match3CameraAligner);

void Match3CameraAligner::Describe(Engine::TypeBuilder<Match3CameraAligner>& type)
{
    type.Field("_offset", &Match3CameraAligner::_offset);
}

void Match3CameraAligner::OnWake()
{
    if (const auto canvas = GetObject().GetInParents<Engine::Canvas>())
        _camera = canvas->GetWorldCamera();
}

void Match3CameraAligner::OnEnabled()
{
    if (const auto notifier = GetObject().Get<Core::PositionChangeNotifier>())
        notifier->PositionChanged.Add(WhileEnabled(this), &Match3CameraAligner::OnAnchorMoved);
    Engine::Canvas::WillRender().Add(WhileEnabled(this), &Match3CameraAligner::OnCanvasesWillRender);
}

/// Once, when the canvas knows its size.
void Match3CameraAligner::OnCanvasesWillRender()
{
    Engine::Canvas::WillRender().Remove(this, &Match3CameraAligner::OnCanvasesWillRender);
    Align();
}

void Match3CameraAligner::Dispose()
{
    _offset = {};
    if (_camera)
        _camera->GetTransform().SetPosition({});
}

void Match3CameraAligner::SetOffset(Engine::Vector3 offset)
{
    _offset = offset;
    Align();
}

void Match3CameraAligner::Align()
{
    if (!_camera)
        return;
    auto& place = _camera->GetTransform();
    place.SetPosition(place.GetPosition() - GetTransform().GetPosition() + _offset);
    GetObject().GetInParents<Engine::Canvas>()->GetRoot().Fit(); // the anchor moves along with the camera
    CameraPositionUpdated.Raise(place.GetPosition());
}

}
