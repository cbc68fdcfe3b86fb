/*
 * Writes values into text patterns. FormatText finds the placeholders and asks each FormatValue
 * for its text; without a format that is the text made at construction, otherwise numbers go
 * through WriteNumber and time spans through WriteSpan. Number patterns are split into parts by
 * sign, and WritePattern fills one part with the digits that WriteFixed rounded.
 */
#include "engine/FormatText.h"

#include <algorithm>
#include <charconv>
#include <cmath>

#include <fmt/format.h>

namespace Morvane::Engine {

namespace {

    constexpr int MaxDecimals = 30;

    // A template, so that a float keeps its own shortest form: 0.1f gives "0.1", but widened to
    // double it would give "0.10000000149011612".
    template <class Number>
    std::string WriteShortest(Number number)
    {
        if (std::isnan(number))
            return "NaN";
        if (std::isinf(number))
            return number > 0 ? "Infinity" : "-Infinity";
        // Negative zero equals 0 as well, so it loses its sign here.
        return number == 0 ? "0" : fmt::format("{}", number);
    }

    std::string WriteFixed(double number, int decimals)
    {
        if (!std::isfinite(number))
            return WriteShortest(number);
        std::string text = fmt::format("{:.{}f}", number, std::min(decimals, MaxDecimals));
        // Rounding can leave a minus before nothing but zeros: -0.001 with two decimals becomes
        // "-0.00" and is returned as "0.00".
        const bool isZero = text.find_first_not_of("-0.") == std::string::npos;
        return isZero && text.front() == '-' ? text.substr(1) : text;
    }

    /// One part of a pattern like "+0.0#": the digits in its middle say how many places there are.
    std::string WritePattern(double number, std::string_view pattern)
    {
        const size_t first = pattern.find_first_of("0#.");
        if (first == std::string_view::npos)
            return std::string(pattern);
        const size_t end = std::min(pattern.find_first_not_of("0#.", first), pattern.size());
        const std::string_view digits = pattern.substr(first, end - first);
        const size_t point = std::min(digits.find('.'), digits.size());
        const std::string_view decimals = digits.substr(std::min(point + 1, digits.size()));

        // Works on the magnitude; the sign is up to WriteNumber. With "+0.0#", 1.5 is first
        // written as "1.50", then the place marked # drops its zero, which gives "+1.5".
        std::string text = WriteFixed(std::abs(number), int(decimals.size()));
        for (size_t i = decimals.size(); i > 0 && decimals[i - 1] == '#' && text.back() == '0'; --i)
            text.pop_back();
        if (text.back() == '.')
            text.pop_back();
        const size_t whole = std::min(text.find('.'), text.size());
        // Each 0 before the point demands a digit: "00" turns 7 into "07". With # alone, a single
        // leading zero goes, so "#" writes 0 as an empty text.
        const auto needed = size_t(std::ranges::count(digits.substr(0, point), '0'));
        if (needed > whole)
            text.insert(0, needed - whole, '0');
        else if (needed == 0 && text.front() == '0')
            text.erase(0, 1);
        return std::string(pattern.substr(0, first)) + text + std::string(pattern.substr(end));
    }

    // The format must not be empty, because its first character is read at once; ToText sees to
    // that.
    std::string WriteNumber(double number, std::string_view format)
    {
        if (format.front() == 'F' || format.front() == 'f') {
            int decimals = 2;
            // Without readable digits, from_chars leaves the 2 in place, so "F" means two
            // decimals.
            std::from_chars(format.data() + 1, format.data() + format.size(), decimals);
            return WriteFixed(number, std::max(decimals, 0));
        }
        std::vector<std::string_view> parts;
        // Running up to and including the size keeps an empty last part: "+#;-#;" gives three, and
        // the empty third writes zero as nothing.
        for (size_t start = 0; start <= format.size();) {
            const size_t end = std::min(format.find(';', start), format.size());
            parts.push_back(format.substr(start, end - start));
            start = end + 1;
        }
        if (number < 0 && parts.size() > 1)
            return WritePattern(number, parts[1]);
        if (number == 0 && parts.size() > 2)
            return WritePattern(number, parts[2]);
        const std::string text = WritePattern(number, parts[0]);
        // Only a pattern without its own negative part gets a minus here, and not when rounding
        // left just zeros: -0.04 with "0.0" is "0.0".
        return number < 0 && text.find_first_of("123456789") != std::string::npos ? "-" + text : text;
    }

    std::string WriteSpan(TimeSpan span, std::string_view format)
    {
        std::string text;
        for (size_t i = 0; i < format.size(); ++i) {
            const char letter = format[i];
            // A backslash at the very end has nothing to escape and is written as it is.
            if (letter == '\\' && i + 1 < format.size()) {
                text += format[++i];
                continue;
            }
            int part = 0;
            switch (letter) {
            case 'd':
                part = span.GetDays();
                break;
            case 'h':
                part = span.GetHours();
                break;
            case 'm':
                part = span.GetMinutes();
                break;
            case 's':
                part = span.GetSeconds();
                break;
            default:
                text += letter;
                continue;
            }
            // The length of the run sets the least width, up to 8: 90 seconds with "mm\:ss" gives
            // "01:30". The sign is dropped, and hours do not carry over into minutes.
            const size_t end = std::min(format.find_first_not_of(letter, i), format.size());
            text += fmt::format("{:0{}}", std::abs(part), std::min<size_t>(end - i, 8));
            i = end - 1;
        }
        return text;
    }

}

FormatValue::FormatValue(float number)
    : _text(WriteShortest(number))
    , _number(number)
{
}

FormatValue::FormatValue(double number)
    : _text(WriteShortest(number))
    , _number(number)
{
}

std::string FormatValue::ToText(std::string_view format) const
{
    if (format.empty())
        return _text;
    if (_number)
        return WriteNumber(*_number, format);
    // Texts, dates and enumeration names have neither number nor span, so their format is ignored.
    return _span ? WriteSpan(*_span, format) : _text;
}

std::string FormatText(std::string_view pattern, std::initializer_list<FormatValue> values)
{
    std::string text;
    for (size_t i = 0; i < pattern.size(); ++i) {
        const char letter = pattern[i];
        if ((letter == '{' || letter == '}') && i + 1 < pattern.size() && pattern[i + 1] == letter) {
            text += letter;
            ++i;
            continue;
        }
        const size_t end = letter == '{' ? pattern.find('}', i) : std::string_view::npos;
        if (end != std::string_view::npos) {
            size_t index = 0;
            const auto [rest, error] = std::from_chars(pattern.data() + i + 1, pattern.data() + end, index);
            const std::string_view format(rest, size_t(pattern.data() + end - rest));
            // For "{1:F1}" the index is 1 and the rest ":F1", whose colon is cut off. Anything
            // else between index and brace makes the placeholder broken.
            if (error == std::errc() && index < values.size() && (format.empty() || format.front() == ':')) {
                text += values.begin()[index].ToText(format.substr(format.empty() ? 0 : 1));
                // Continues behind the closing brace, so braces within an inserted value are not
                // read as placeholders.
                i = end;
                continue;
            }
        }
        // Of a broken placeholder only the brace is copied here; the scan goes on right behind it,
        // so "{a{0}" still gets its value.
        text += letter;
    }
    return text;
}

}
