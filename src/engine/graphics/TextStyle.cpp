/*
 * Registers the text style as a type and ties a name to each field of its look, from the size to
 * the weight of the strokes.
 */
#include "engine/graphics/TextStyle.h"

#include "engine/TypeBuilder.h"

namespace Morvane::Engine {

REGISTER_TYPE(TextStyle);

void TextStyle::Describe(TypeBuilder<TextStyle>& type)
{
    type.Field("size", &TextStyle::Size)
        .Field("top", &TextStyle::Top)
        .Field("bottom", &TextStyle::Bottom)
        .Field("outline", &TextStyle::Outline)
        .Field("outlineWidth", &TextStyle::OutlineWidth)
        .Field("drop", &TextStyle::Drop)
        .Field("tracking", &TextStyle::Tracking)
        .Field("weight", &TextStyle::Weight);
}

}
