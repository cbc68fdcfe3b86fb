#pragma once

#include "core/app/BaseBehaviour.h"

namespace Morvane::Engine {
class RectTransform;
}

namespace Morvane::Core {

/// Keeps a figure in its place although its animation walks: what the animation moves, the compensator takes back.
class RootMotionController final : public BaseBehaviour {
public:
    static void Describe(Engine::TypeBuilder<RootMotionController>& type);

    const Engine::Ref<Engine::Transform>& GetIsometryObject() const { return _isometryObject; }
    void SetIsometryObject(const Engine::Ref<Engine::Transform>& object) { _isometryObject = object; }

private:
    void OnLateUpdate() override;

    Engine::Ref<Engine::Transform> _isometryObject;
    Engine::Ref<Engine::Transform> _compensator;
    float _maxAllowedDelta = 0.01f; ///< a squared distance
    bool _logRouteOffset = false;
};

/// Stays as high as another rectangle.
class TransformHeightFollower final : public BaseBehaviour {
public:
    static void Describe(Engine::TypeBuilder<TransformHeightFollower>& type);

private:
    void OnLateUpdate() override;

    Engine::Ref<Engine::RectTransform> _followTo;
    float _offset = 0;
};

}
