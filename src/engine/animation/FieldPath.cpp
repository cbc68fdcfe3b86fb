/*
 * Splits the text that names an animated field into its pieces and joins them again. Parse cuts at
 * the first colon and the next dot, then takes a one-letter part off the end.
 */
#include "engine/animation/FieldPath.h"

#include "engine/Error.h"

namespace Morvane::Engine {

static constexpr std::string_view PartNames = "xyzwrgba";

FieldPath FieldPath::Parse(std::string_view text)
{
    FieldPath path;
    const size_t colon = text.find(':');
    std::string_view rest = text;
    if (colon != std::string_view::npos) {
        path.Object = text.substr(0, colon);
        rest = text.substr(colon + 1);
    }
    const size_t dot = rest.find('.');
    if (dot == 0 || dot == std::string_view::npos || dot + 1 == rest.size())
        throw FormatError("\"" + std::string(text) + "\" names no field; write it like \"Leaf:Transform.position.x\"");
    path.Component = rest.substr(0, dot);
    rest = rest.substr(dot + 1);
    const size_t part =
        rest.size() > 2 && rest[rest.size() - 2] == '.' ? PartNames.find(rest.back()) : std::string::npos;
    if (part != std::string::npos) {
        // Both spellings share one number: x and r give 0, and g, found at 5, gives 5 % 4 = 1, so
        // GetText writes a part read as g as y.
        path.Part = int(part % 4);
        rest.remove_suffix(2);
    }
    path.Field = rest;
    return path;
}

std::string FieldPath::GetText() const
{
    return (Object.empty() ? "" : Object + ":") + Component + "." + Field +
        (Part == WholeField ? "" : std::string(".") + PartNames[size_t(Part)]);
}

}
