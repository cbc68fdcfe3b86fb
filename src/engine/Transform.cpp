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
    const Vector3 offset = GetLocalMatrix().Position - _position; // a rectangle's place includes its anchors
    SetLocalPosition((parent ? parent->GetMatrix().Inverse().Point(position) : position) - offset);
}

void Transform::SetRotation(Quaternion rotation)
{
    const Transform* parent = GetParent();
    SetLocalRotation(parent ? parent->GetRotation().Inverse() * rotation : rotation);
}

const Matrix& Transform::GetMatrix() const
{
    if (!_isMatrixValid) {
        const Transform* parent = GetParent();
        _matrix = parent ? parent->GetMatrix() * GetLocalMatrix() : GetLocalMatrix();
        _isMatrixValid = true;
    }
    return _matrix;
}

void Transform::MarkMoved()
{
    ++_version;
    if (!_isMatrixValid)
        return; // nobody has asked since the last change, so nobody below has either
    _isMatrixValid = false;
    for (const auto& child : GetObject().GetChildren())
        child->GetTransform().MarkMoved();
}

}
