#pragma once

#include "engine/Component.h"
#include "engine/Matrix.h"

namespace Morvane::Engine {

enum class Placement;

/// Where an object is: position, rotation and scale below its parent. Every object has exactly one.
class Transform : public Component {
public:
    static void Describe(TypeBuilder<Transform>& type);

    Vector3 GetLocalPosition() const { return _position; }
    Quaternion GetLocalRotation() const { return _rotation; }
    Vector3 GetLocalScale() const { return _scale; }
    void SetLocalPosition(Vector3 position);
    void SetLocalX(float x) { SetLocalPosition({ x, _position.Y, _position.Z }); }
    void SetLocalY(float y) { SetLocalPosition({ _position.X, y, _position.Z }); }
    void SetLocalRotation(Quaternion rotation);
    void SetLocalScale(Vector3 scale);

    Vector3 GetPosition() const { return GetMatrix().Position; }
    Quaternion GetRotation() const;
    /// Exact only where no parent is turned and stretched at once.
    Vector3 GetScale() const;
    void SetPosition(Vector3 position);
    void SetRotation(Quaternion rotation);

    /// From this object's own space to the world.
    const Matrix& GetMatrix() const
    {
        if (!_isMatrixValid)
            UpdateMatrix();
        return _matrix;
    }

    /// Grows with every change of this object's place in the world, also when a parent moves.
    uint32_t GetVersion() const
    {
        GetMatrix(); // parents tell only those who have asked where they are
        return _version;
    }

    /// The parent object's transform; none at the top of a scene.
    Transform* GetParent() const;

    void OnFieldsChanged() override { MarkMoved(); }

protected:
    enum class Change { Position, All };
    /// To be called after a change of the local placement.
    void MarkMoved(Change change = Change::All);

    /// Where below the parent the position counts from. A rectangle counts it from its anchors.
    virtual Vector3 GetOrigin() const { return {}; }

    Vector3 _position;
    Quaternion _rotation;
    Vector3 _scale = Vector3::One();

private:
    friend class SceneObject;

    /// The matrix of a parent; at the top of a scene it changes nothing.
    static const Matrix& GetOuterMatrix(const Transform* parent);
    void UpdateMatrix() const;
    /// From the world to this object's own space.
    Vector3 PointBack(Vector3 point) const { return _inverseAxes.Direction(point - GetMatrix().Position); }
    /// Before the object goes below another parent: keeps its turn and size in the world, if asked to. Gives what will
    /// have changed.
    Change PrepareForParent(const Transform* parent, Placement placement);

    mutable Matrix _matrix;
    mutable Matrix _inverseAxes;
    mutable bool _isMatrixValid = false;
    mutable bool _areAxesValid = false; ///< what only moves keeps the axes of its matrix, and so does all below it
    uint32_t _version = 0;
};

}
