#pragma once

#include "engine/DateTime.h"
#include "engine/Object.h"
#include "engine/content/EnumNames.h"

#include <concepts>
#include <initializer_list>
#include <optional>
#include <string>
#include <string_view>

namespace Morvane::Engine {

/// A value with its text as the game writes it, whatever the device's language: "True", "1.5", an enumeration's name.
class FormatValue {
public:
    FormatValue(std::string text)
        : _text(std::move(text))
    {
    }
    FormatValue(std::string_view text)
        : _text(text)
    {
    }
    FormatValue(const char* text)
        : _text(text ? text : "")
    {
    }
    FormatValue(std::same_as<bool> auto value)
        : _text(value ? "True" : "False")
    {
    }
    template <std::integral T>
        requires(!std::same_as<T, bool>)
    FormatValue(T number)
        : _text(std::to_string(number))
        , _number(double(number))
    {
    }
    FormatValue(float number);
    FormatValue(double number);
    template <class T>
        requires std::is_enum_v<T>
    FormatValue(T value)
        : _text(GetEnumName(value))
    {
    }
    FormatValue(TimeSpan span)
        : _text(span.ToText())
        , _span(span)
    {
    }
    FormatValue(DateTime date)
        : _text(date.ToText())
    {
    }
    /// Empty for no object.
    FormatValue(const Object* object)
        : _text(object ? object->GetDisplayText() : "")
    {
    }
    /// References to objects and assets.
    template <class T>
        requires requires(const T& reference) {
            { reference.Get() } -> std::convertible_to<const Object*>;
        }
    FormatValue(const T& reference)
        : FormatValue(static_cast<const Object*>(reference.Get()))
    {
    }

    const std::string& ToText() const { return _text; }
    /// Numbers: "F1" for one decimal, "0.00", "00", or "+#;-#;" for above, below and equal to zero.
    /// Time spans: "dd", "hh", "mm", "ss" or single letters, with a backslash before other characters.
    std::string ToText(std::string_view format) const;

private:
    std::string _text;
    std::optional<double> _number;
    std::optional<TimeSpan> _span;
};

/// Puts the values into a pattern like "{0} of {1:F1}". Placeholders without a value and broken ones stay as they are:
/// a pattern may come from content, and a wrong one must not stop the frame.
std::string FormatText(std::string_view pattern, std::initializer_list<FormatValue> values);

template <class... Values>
    requires(std::constructible_from<FormatValue, const Values&> && ...)
std::string FormatText(std::string_view pattern, const Values&... values)
{
    return FormatText(pattern, std::initializer_list<FormatValue> { FormatValue(values)... });
}

}
