/*
 * Reads rectangles from content by letting the readers of other types fetch the numbers, then
 * assigning them in the order x, y, width, height.
 */
#include "engine/Rect.h"

#include "engine/RectInt.h"
#include "engine/content/FieldValue.h"

namespace Morvane::Engine {

void FieldValue<Rect>::Read(Rect& into, const ContentValue& value, ContentReader& reader)
{
    Vector4 numbers;
    FieldValue<Vector4>::Read(numbers, value, reader);
    into = { numbers.X, numbers.Y, numbers.Z, numbers.W };
}

void FieldValue<RectInt>::Read(RectInt& into, const ContentValue& value, ContentReader& reader)
{
    std::vector<int> numbers;
    FieldValue<std::vector<int>>::Read(numbers, value, reader);
    // Checked before indexing; [1, 2, 3] throws and leaves `into` as it was.
    if (numbers.size() != 4)
        throw ContentError(value, "a rectangle is [x, y, width, height]");
    into = { numbers[0], numbers[1], numbers[2], numbers[3] };
}

}
