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
    MarkMoved();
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

void Transform::SetPosition(Vector3 position)
{
    const Transform* parent = GetParent();
    SetLocalPosition((parent ? parent->GetMatrix().PointBack(position) : position) - GetOrigin());
}

void Transform::SetRotation(Quaternion rotation)
{
    const Transform* parent = GetParent();
    SetLocalRotation(parent ? parent->GetRotation().Inverse() * rotation : rotation);
}

void Transform::UpdatePlace() const
{
    _place = { Matrix::Of(GetOrigin() + _position, _rotation, _scale), _rotation, _scale };
    if (const Transform* parent = GetParent()) {
        const Place& outer = parent->GetPlace();
        _place = { outer.Matrix * _place.Matrix, outer.Rotation * _rotation, outer.Scale * _scale };
    }
    _isPlaceValid = true;
}

void Transform::MarkMoved()
{
    ++_version;
    if (!_isPlaceValid)
        return; // nobody has asked since the last change, so nobody below has either
    _isPlaceValid = false;
    for (const auto& child : GetObject().GetChildren())
        child->GetTransform().MarkMoved();
}

}
