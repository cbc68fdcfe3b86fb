/*
 * Moves and zooms a canvas's world camera until this object's position comes to lie on _offset. A
 * new offset, a new board size, a position notification and a changed display version all lead to
 * Align, which does nothing until OnWake has found a camera.
 */
#include "match3/board/Match3CameraAligner.h"

#include "core/app/notifiers/PositionChangeNotifier.h"
#include "engine/SceneObject.h"
#include "engine/Transform.h"
#include "engine/TypeBuilder.h"
#include "engine/graphics/Camera.h"
#include "engine/graphics/Display.h"
#include "engine/ui/Canvas.h"
#include "match3/board/BoardLateOrder.h"

namespace Morvane::Match3 {

REGISTER_TYPE(Match3CameraAligner);

void Match3CameraAligner::Describe(Engine::TypeBuilder<Match3CameraAligner>& type)
{
    type.Field("_offset", &Match3CameraAligner::_offset).LateOrder(int(BoardLateOrder::Camera));
}

void Match3CameraAligner::OnWake()
{
    if (const auto canvas = GetObject().GetInParents<Engine::Canvas>())
        _camera = canvas->GetWorldCamera();
}

void Match3CameraAligner::OnEnabled()
{
    if (const auto notifier = GetObject().Get<Core::PositionChangeNotifier>())
        notifier->PositionChanged.Add(WhileEnabled(this), &Match3CameraAligner::Align);
}

void Match3CameraAligner::OnLateUpdate()
{
    // The empty _displayVersion differs from every version, so the first late update aligns too.
    // That picks up an offset or size set before the camera was known.
    if (std::exchange(_displayVersion, Engine::Display::GetVersion()) != Engine::Display::GetVersion())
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

void Match3CameraAligner::SetBoardSize(Engine::Vector2 size)
{
    _boardSize = size;
    Align();
}

float Match3CameraAligner::FindZoom() const
{
    const auto* rectangle = GetTransform().As<Engine::RectTransform>();
    if (!rectangle || _boardSize.X <= 0 || _boardSize.Y <= 0)
        return 1;
    const auto room = rectangle->GetSize() / Engine::Display::StageUnitsPerWorldUnit;
    // The tighter side decides: room of 12 by 10 for a board of 8 by 5 gives 1.5 and 2, so the
    // zoom is 1.5. A result below 1 is raised to 1.
    return std::max(1.f, std::min(room.X / _boardSize.X, room.Y / _boardSize.Y));
}

void Match3CameraAligner::Align()
{
    if (!_camera)
        return;
    auto& canvas = GetObject().GetInParents<Engine::Canvas>()->GetRoot();
    _camera->SetZoom(FindZoom());
    // The zoom changes where the canvas puts the anchor, so it is fitted before the anchor's
    // position is read.
    canvas.Fit();
    auto& place = _camera->GetTransform();
    // With the camera at x 5, the anchor at 7 and an offset of 1, the camera goes to -1. The
    // anchor follows by the same -6 and ends at 1.
    place.SetPosition(place.GetPosition() - GetTransform().GetPosition() + _offset);
    canvas.Fit(); // the anchor moves along with the camera
    CameraPositionUpdated.Raise(place.GetPosition());
}

}
