/*
 * Derives a size or a scale from a rectangle in three independent ways: as a preferred length for
 * the layout, as a scale that follows the parent at each update, and as a copy made when Copy is
 * called.
 */
#include "core/blocks/widgets/RectangleFitters.h"

#include "core/presentation/widgets/RectTransformData.h"
#include "engine/TypeBuilder.h"
#include "engine/ui/RectTransform.h"

namespace Morvane::Core {

REGISTER_TYPE(LayoutElementAspectRatioFitter);
REGISTER_TYPE(ParentRectSizeToScaleAdapter);
REGISTER_TYPE(SizeSetterFromTransform);

void LayoutElementAspectRatioFitter::Describe(Engine::TypeBuilder<LayoutElementAspectRatioFitter>& type)
{
    type.Field("_aspectMode", &LayoutElementAspectRatioFitter::_aspectMode)
        .Field("_aspectRatio", &LayoutElementAspectRatioFitter::_aspectRatio);
}

Engine::LayoutSize LayoutElementAspectRatioFitter::GetLayoutSize(Engine::Axis axis) const
{
    const auto* rectangle = GetTransform().As<Engine::RectTransform>();
    const auto controlled =
        axis == Engine::Axis::Vertical ? AspectMode::WidthControlsHeight : AspectMode::HeightControlsWidth;
    // Only the axis that the mode controls gets a preferred length; the other one reports an empty
    // size.
    if (!rectangle || _aspectMode != controlled)
        return {};
    const auto size = rectangle->GetSize();
    // The ratio multiplies the controlling side in both modes: with WidthControlsHeight, a width
    // of 200 and a ratio of 0.5 ask for a height of 100.
    return { .Preferred = (axis == Engine::Axis::Vertical ? size.X : size.Y) * _aspectRatio };
}

void ParentRectSizeToScaleAdapter::Describe(Engine::TypeBuilder<ParentRectSizeToScaleAdapter>& type)
{
    type.Field("_referenceScale", &ParentRectSizeToScaleAdapter::_referenceScale)
        .Field("_referenceSize", &ParentRectSizeToScaleAdapter::_referenceSize)
        .Field("_scaleFactor", &ParentRectSizeToScaleAdapter::_scaleFactor);
}

void ParentRectSizeToScaleAdapter::OnUpdate()
{
    auto* parent = GetTransform().GetParent();
    const auto* room = parent ? parent->As<Engine::RectTransform>() : nullptr;
    // Both reference sides are divisors below, so a zero in either leaves the scale as it is.
    if (!room || _referenceSize.X == 0 || _referenceSize.Y == 0)
        return;
    const auto scale = _referenceScale * room->GetSize() * _scaleFactor;
    // With a reference scale and factor of 1, a parent 300 wide and a reference width of 200 give
    // 1.5.
    GetTransform().SetLocalScale({ scale.X / _referenceSize.X, scale.Y / _referenceSize.Y, 1 });
}

void SizeSetterFromTransform::Describe(Engine::TypeBuilder<SizeSetterFromTransform>& type)
{
    type.Field("_rectFrom", &SizeSetterFromTransform::_rectFrom);
}

void SizeSetterFromTransform::Copy()
{
    RectTransformData data(*_rectFrom);
    // Resetting the scale keeps the source's own scale from being copied along.
    data.LocalScale = Engine::Vector3::One();
    data.ApplyToTransform(*GetObject().Get<Engine::RectTransform>());
}

}
