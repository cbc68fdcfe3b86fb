/*
 * Names the four widths to the type builder, each tied to its own field.
 */
#include "engine/graphics/Margins.h"

#include "engine/TypeBuilder.h"

namespace Morvane::Engine {

void Margins::Describe(TypeBuilder<Margins>& type)
{
    type.Field("left", &Margins::Left)
        .Field("bottom", &Margins::Bottom)
        .Field("right", &Margins::Right)
        .Field("top", &Margins::Top);
}

}
