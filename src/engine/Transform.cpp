#include "engine/Transform.h"

#include "engine/SceneObject.h"
#include "engine/TypeBuilder.h"

namespace Morvane::Engine {

REGISTER_TYPE(Transform);

void Transform::Describe(TypeBuilder<Transform>& type)
{
    type.Field("position", &Transform::_position)
        .Field("rotation", &Transform::_rotation)
        .Field("scale", &Transform::_scale);
}

Transform* Transform::GetParent() const
{
    const SceneObject* parent = GetObject().GetParent();
    return parent ? &parent->GetTransform() : nullptr;
}

void Transform::SetLocalPosition(Vector3 position)
{
    if (position == _position)
        return;
    _position = position;
    MarkMoved(Change::Position);
}

void Transform::SetLocalRotation(Quaternion rotation)
{
    if (rotation == _rotation)
        return;
    _rotation = rotation;
    MarkMoved();
}

void Transform::SetLocalScale(Vector3 scale)
{
    if (scale == _scale)
        return;
    _scale = scale;
    MarkMoved();
}

Quaternion Transform::GetRotation() const
{
    const Transform* parent = GetParent();
    return parent ? parent->GetRotation() * _rotation : _rotation;
}

Vector3 Transform::GetScale() const
{
    const Transform* parent = GetParent();
    return parent ? parent->GetScale() * _scale : _scale;
}

void Transform::SetPosition(Vector3 position)
{
    const Transform* parent = GetParent();
    SetLocalPosition((parent ? parent->PointBack(position) : position) - GetOrigin());
}

void Transform::SetRotation(Quaternion rotation)
{
    const Transform* parent = GetParent();
    SetLocalRotation(parent ? parent->GetRotation().Inverse() * rotation : rotation);
}

Transform::Change Transform::PrepareForParent(const Transform* parent, Placement placement)
{
    if (GetOuterMatrix(parent).HasSameAxes(GetOuterMatrix(GetParent())))
        return Change::Position;
    if (placement == Placement::KeepLocal)
        return Change::All;
    const auto divide = [](float value, float by) { return by != 0 ? value / by : value; };
    const Vector3 scale = GetScale();
    const Vector3 outer = parent ? parent->GetScale() : Vector3::One();
    const Quaternion rotation = GetRotation();
    _scale = { divide(scale.X, outer.X), divide(scale.Y, outer.Y), divide(scale.Z, outer.Z) };
    _rotation = parent ? parent->GetRotation().Inverse() * rotation : rotation;
    return Change::All;
}

const Matrix& Transform::GetOuterMatrix(const Transform* parent)
{
    static constexpr Matrix World;
    return parent ? parent->GetMatrix() : World;
}

void Transform::UpdateMatrix() const
{
    const Matrix& outer = GetOuterMatrix(GetParent());
    const Vector3 position = GetOrigin() + _position;
    if (_areAxesValid) {
        _matrix.Position = outer.Point(position);
    } else {
        _matrix = outer * Matrix::Of(position, _rotation, _scale);
        _inverseAxes = _matrix.Inverse();
    }
    _isMatrixValid = _areAxesValid = true;
}

void Transform::MarkMoved(Change change)
{
    ++_version;
    if (!(change == Change::All ? _areAxesValid : _isMatrixValid))
        return; // nobody has asked since the last change, so nobody below has either
    _isMatrixValid = false;
    if (change == Change::All)
        _areAxesValid = false;
    for (const auto& child : GetObject().GetChildren())
        child->GetTransform().MarkMoved(change);
}

}
