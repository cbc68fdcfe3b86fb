/*
 * Gives out a parsed value as the kind that the caller needs, or throws with the line where it
 * stands. The getters check _kind first, since it alone tells which of the data members counts.
 * Find and Get look into objects, while ReplacedBy and LeaveOut give changed content that is read
 * in the same way.
 */
#include "engine/content/ContentValue.h"

#include <algorithm>
#include <cmath>

namespace Morvane::Engine {

namespace {

    const char* GetKindName(ContentValue::Kind kind)
    {
        // In the order of Kind, whose number is the index.
        constexpr const char* Names[] = { "nothing", "true or false", "a whole number", "a number", "a text", "a list",
            "an object" };
        return Names[int(kind)];
    }

    [[noreturn]] void Refuse(const ContentValue& value, ContentValue::Kind wanted)
    {
        throw ContentError(
            value, std::string(GetKindName(wanted)) + " is needed, but here stands " + GetKindName(value.GetKind()));
    }

}

bool ContentValue::AsBool() const
{
    if (_kind != Kind::Bool)
        Refuse(*this, Kind::Bool);
    return _bool;
}

int64_t ContentValue::AsInteger() const
{
    if (_kind != Kind::Integer)
        Refuse(*this, Kind::Integer);
    return _integer;
}

double ContentValue::AsNumber() const
{
    // A whole number also counts as a number, so 2 will do here; AsInteger doesn't accept 2.0 in
    // turn.
    if (_kind != Kind::Integer && _kind != Kind::Number)
        Refuse(*this, Kind::Number);
    return _kind == Kind::Integer ? double(_integer) : _number;
}

float ContentValue::AsFloat() const
{
    const auto number = float(AsNumber());
    // For example, 1e39 fits a double but no float.
    if (!std::isfinite(number))
        throw ContentError(*this, "the number is too large");
    return number;
}

const std::string& ContentValue::AsText() const
{
    if (_kind != Kind::Text)
        Refuse(*this, Kind::Text);
    return _text;
}

const std::vector<ContentValue>& ContentValue::AsList() const
{
    if (_kind != Kind::List)
        Refuse(*this, Kind::List);
    return _items;
}

const std::vector<ContentValue::Member>& ContentValue::AsObject() const
{
    if (_kind != Kind::Object)
        Refuse(*this, Kind::Object);
    return _members;
}

const ContentValue* ContentValue::Find(std::string_view name) const
{
    // _members is empty for the other kinds, so callers may ask without checking the kind.
    const auto found =
        std::ranges::find(_members, name, [](const Member& member) { return std::string_view(member.first); });
    return found == _members.end() ? nullptr : &found->second;
}

const ContentValue& ContentValue::Get(std::string_view name) const
{
    const ContentValue* found = Find(name);
    if (!found)
        throw ContentError(*this, "\"" + std::string(name) + "\" is missing");
    return *found;
}

ContentValue ContentValue::ReplacedBy(std::string text) const
{
    ContentValue value;
    value._kind = Kind::Text;
    // Keeps errors about the new value at the place of the old one.
    value._line = _line;
    value._text = std::move(text);
    return value;
}

ContentValue ContentValue::ReplacedBy(std::vector<ContentValue> items) const
{
    ContentValue value;
    value._kind = Kind::List;
    value._line = _line;
    value._items = std::move(items);
    return value;
}

// Works from the inside out. A text is asked about itself; an object that loses a member gives
// true and is then left out by its holder as well. A list that is a member stops this: with "b"
// missing, { "chips": ["a", "b"] } keeps ["a"] and gives false, while { "icon": "b" } loses the
// member and gives true.
bool ContentValue::LeaveOut(const std::function<bool(const std::string&)>& isMissing)
{
    if (_kind == Kind::Text)
        return isMissing(_text);
    const size_t itemsBefore = _items.size(), membersBefore = _members.size();
    std::erase_if(_items, [&](ContentValue& item) { return item.LeaveOut(isMissing); });
    std::erase_if(_members, [&](Member& member) {
        // A list can do with fewer items, unless it is one row of a table.
        return member.second.LeaveOut(isMissing) && member.second._kind != Kind::List;
    });
    return _items.size() < itemsBefore || _members.size() < membersBefore;
}

}
