/*
 * Stores what JsonReader reports as a tree, where a new value goes into the innermost open list or
 * object.
 */
#include "engine/content/ContentParser.h"

#include <charconv>

namespace Morvane::Engine {

ContentValue ContentParser::Parse(std::string_view text)
{
    ContentParser parser;
    parser.Read(text);
    return std::move(parser._root);
}

// While a container is open, nothing is added to the ones around it, so the pointers in _open stay
// valid although a growing vector moves its items.
ContentValue& ContentParser::Add(ContentValue::Kind kind)
{
    ContentValue* added = &_root;
    if (!_open.empty()) {
        auto& outer = *_open.back();
        if (outer._kind == ContentValue::Kind::List) {
            added = &outer._items.emplace_back();
        } else {
            if (outer.Find(_name))
                throw JsonError("\"" + _name + "\" stands here twice", GetLine(), GetColumn());
            added = &outer._members.emplace_back(std::move(_name), ContentValue()).second;
        }
    }
    added->_kind = kind;
    added->_line = GetLine();
    return *added;
}

void ContentParser::OnNumber(std::string_view text)
{
    // Tried as a whole number first: "1.5" stops at the point and "9223372036854775808" doesn't
    // fit, so both become a Number.
    auto& value = Add(ContentValue::Kind::Integer);
    const char* end = text.data() + text.size();
    const auto whole = std::from_chars(text.data(), end, value._integer);
    if (whole.ec == std::errc() && whole.ptr == end)
        return;
    value._kind = ContentValue::Kind::Number;
    if (std::from_chars(text.data(), end, value._number).ec != std::errc())
        throw JsonError("the number is too large or too small", GetLine(), GetColumn());
}

}
