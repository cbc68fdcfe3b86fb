/*
 * Copies the layout values of a rectangle, writes them to another one and blends two such copies.
 * The copy holds plain values, so it stays unchanged when the source rectangle moves later.
 */
#include "core/presentation/widgets/RectTransformData.h"

#include "engine/ui/RectTransform.h"

#include <algorithm>

namespace Morvane::Core {

RectTransformData::RectTransformData(const Engine::RectTransform& rectangle)
    : AnchoredPosition(rectangle.GetAnchoredPosition())
    , AnchorMin(rectangle.GetAnchorMin())
    , AnchorMax(rectangle.GetAnchorMax())
    , Pivot(rectangle.GetPivot())
    , Size(rectangle.GetSize())
    , LocalScale(rectangle.GetLocalScale())
    , LocalRotation(rectangle.GetLocalRotation())
{
}

void RectTransformData::ApplyToTransform(Engine::RectTransform& target) const
{
    target.SetLocalScale(LocalScale);
    target.SetLocalRotation(LocalRotation);
    target.SetAnchoredPosition(AnchoredPosition);
    target.SetAnchorMin(AnchorMin);
    target.SetAnchorMax(AnchorMax);
    target.SetPivot(Pivot);
    target.SetSize(Size);
}

RectTransformData Lerp(const RectTransformData& from, const RectTransformData& to, float weight)
{
    // A weight outside the range gives one of the ends: 1.5 counts as 1, so nothing overshoots.
    weight = std::clamp(weight, 0.f, 1.f);
    RectTransformData between;
    // Two loops, because the member pointers in one list must share a type: Vector3 here, Vector2
    // below.
    for (const auto part : { &RectTransformData::AnchoredPosition, &RectTransformData::LocalScale })
        between.*part = Engine::Lerp(from.*part, to.*part, weight);
    for (const auto part : { &RectTransformData::AnchorMin, &RectTransformData::AnchorMax, &RectTransformData::Pivot,
             &RectTransformData::Size })
        between.*part = Engine::Lerp(from.*part, to.*part, weight);
    // Rotations are blended on the sphere, which keeps the result a valid rotation.
    between.LocalRotation = Engine::Slerp(from.LocalRotation, to.LocalRotation, weight);
    return between;
}

}
