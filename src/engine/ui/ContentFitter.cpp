/*
 * Sets its own rectangle's width or height to the minimum or preferred length measured for its
 * object, one axis at a time.
 */
#include "engine/ui/ContentFitter.h"

#include "engine/TypeBuilder.h"
#include "engine/ui/LayoutElement.h"
#include "engine/ui/RectTransform.h"

namespace Morvane::Engine {

REGISTER_TYPE(ContentFitter);

void ContentFitter::Describe(TypeBuilder<ContentFitter>& type)
{
    type.Field("width", &ContentFitter::_width).Field("height", &ContentFitter::_height);
}

void ContentFitter::Arrange(Axis axis)
{
    const Fit fit = axis == Axis::Horizontal ? _width : _height;
    auto* rectangle = GetTransform().As<RectTransform>();
    // A free axis keeps the length it has; without a rectangle there is nothing to set.
    if (fit == Fit::Free || !rectangle)
        return;
    const LayoutSize size = LayoutElement::Measure(GetObject(), axis);
    const float length = fit == Fit::Minimum ? size.Minimum : size.Preferred;
    if (axis == Axis::Horizontal)
        rectangle->SetWidth(length);
    else
        rectangle->SetHeight(length);
}

}
