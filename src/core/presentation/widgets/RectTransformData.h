#pragma once

#include "engine/Quaternion.h"

namespace Morvane::Engine {
class RectTransform;
}

namespace Morvane::Core {

/// How a rectangle lies below its parent, to be kept, blended and given to another one.
struct RectTransformData {
    RectTransformData() = default;
    explicit RectTransformData(const Engine::RectTransform& rectangle);
    bool operator==(const RectTransformData&) const = default;

    void ApplyToTransform(Engine::RectTransform& target) const;

    Engine::Vector3 AnchoredPosition;
    Engine::Vector2 AnchorMin;
    Engine::Vector2 AnchorMax;
    Engine::Vector2 Pivot;
    Engine::Vector2 Size;
    Engine::Vector3 LocalScale;
    Engine::Quaternion LocalRotation;
};

/// The weight counts from 0 to 1.
RectTransformData Lerp(const RectTransformData& from, const RectTransformData& to, float weight);

}
