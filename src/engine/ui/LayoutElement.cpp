/*
 * Holds sizes set by hand for an object, and merges what all layout elements on an object ask for.
 * Measure is the place where layout groups get their numbers from; it judges minimum, preferred
 * and flexible apart, so each may come from a different component.
 */
#include "engine/ui/LayoutElement.h"

#include "engine/SceneObject.h"
#include "engine/TypeBuilder.h"

namespace Morvane::Engine {

REGISTER_TYPE(LayoutElement);

void LayoutElement::Describe(TypeBuilder<LayoutElement>& type)
{
    type.Field("ignoreLayout", &LayoutElement::IsIgnoringLayout)
        .Field("priority", &LayoutElement::Priority)
        .Field("minimum", &LayoutElement::Minimum)
        .Field("preferred", &LayoutElement::Preferred)
        .Field("flexible", &LayoutElement::Flexible);
}

LayoutSize LayoutElement::GetLayoutSize(Axis axis) const
{
    return { Along(axis, Minimum), Along(axis, Preferred), Along(axis, Flexible) };
}

LayoutSize LayoutElement::Measure(const SceneObject& object, Axis axis)
{
    struct Opinion {
        float Value = 0;
        // Starts below the usual priorities, so that the first opinion at 0 replaces the value.
        int Priority = -1;

        void Hear(float value, int priority)
        {
            if (value < 0 || priority < Priority)
                return;
            // 100 at priority 0 gives way to 40 at priority 1, while 40 and 60 at the same
            // priority give 60.
            Value = priority > Priority ? value : std::max(Value, value);
            Priority = priority;
        }
    };
    Opinion minimum, preferred, flexible;
    for (const auto& component : object.GetComponents()) {
        const auto* element = component->As<ILayoutElement>();
        if (!element || !component->IsActiveAndEnabled())
            continue;
        const LayoutSize size = element->GetLayoutSize(axis);
        const int priority = element->GetLayoutPriority();
        minimum.Hear(size.Minimum, priority);
        preferred.Hear(size.Preferred, priority);
        flexible.Hear(size.Flexible, priority);
    }
    // What nobody has an opinion on stays 0, and preferred never falls below minimum.
    return { minimum.Value, std::max(minimum.Value, preferred.Value), flexible.Value };
}

}
