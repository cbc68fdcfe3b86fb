#pragma once

#include "engine/Error.h"

#include <cstdint>
#include <functional>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

namespace Morvane::Engine {

/// A value in a content file, with the line where it stands.
class ContentValue {
public:
    enum class Kind { Null, Bool, Integer, Number, Text, List, Object };
    using Member = std::pair<std::string, ContentValue>;

    Kind GetKind() const { return _kind; }
    int GetLine() const { return _line; }

    /// Each of these throws a ContentError with the value's line when the value is something else.
    bool AsBool() const;
    int64_t AsInteger() const;
    double AsNumber() const;
    float AsFloat() const;
    const std::string& AsText() const;
    const std::vector<ContentValue>& AsList() const;
    const std::vector<Member>& AsObject() const;

    /// The member of an object; none without it, or when this is no object.
    const ContentValue* Find(std::string_view name) const;
    /// Throws a ContentError without that member.
    const ContentValue& Get(std::string_view name) const;

    /// A value that stands for this one, on the same line.
    ContentValue ReplacedBy(std::string text) const;
    ContentValue ReplacedBy(std::vector<ContentValue> items) const;
    /// Leaves out the items and members in which something missing is named. Gives true when this value lacks something
    /// now, so that nobody can use it.
    bool LeaveOut(const std::function<bool(const std::string&)>& isMissing);

private:
    friend class ContentParser;

    Kind _kind = Kind::Null;
    int _line = 0;
    bool _bool = false;
    int64_t _integer = 0;
    double _number = 0;
    std::string _text;
    std::vector<ContentValue> _items;
    std::vector<Member> _members;
};

/// Something in a content file that cannot be used; the reader adds the file's name.
class ContentError : public Error {
public:
    ContentError(const ContentValue& place, const std::string& text)
        : Error(text)
        , Line(place.GetLine())
    {
    }

    const int Line;
};

}
