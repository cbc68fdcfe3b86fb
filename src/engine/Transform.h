#pragma once

#include "engine/Component.h"
#include "engine/Matrix.h"

namespace Morvane::Engine {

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
    Quaternion GetRotation() const { return GetPlace().Rotation; }
    /// Exact only where no parent is turned and stretched at once.
    Vector3 GetScale() const { return GetPlace().Scale; }
    void SetPosition(Vector3 position);
    void SetRotation(Quaternion rotation);

    /// From this object's own space to the world.
    const Matrix& GetMatrix() const { return GetPlace().Matrix; }

    /// Grows with every change of this object's place in the world, also when a parent moves.
    uint32_t GetVersion() const { return _version; }

    /// The parent object's transform; none at the top of a scene.
    Transform* GetParent() const;

    void OnFieldsChanged() override { MarkMoved(); }

protected:
    /// To be called after a change of the local placement.
    void MarkMoved();

    /// Where below the parent the position counts from. A rectangle counts it from its anchors.
    virtual Vector3 GetOrigin() const { return {}; }

    Vector3 _position;
    Quaternion _rotation;
    Vector3 _scale = Vector3::One();

private:
    friend class SceneObject;

    struct Place {
        Engine::Matrix Matrix;
        Quaternion Rotation;
        Vector3 Scale;
    };

    const Place& GetPlace() const
    {
        if (!_isPlaceValid)
            UpdatePlace();
        return _place;
    }
    void UpdatePlace() const;

    mutable Place _place; ///< in the world
    mutable bool _isPlaceValid = false;
    uint32_t _version = 0;
};

}
