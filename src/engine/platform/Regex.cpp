// Wraps PCRE2 for searching and replacing in UTF-8 text. The constructor compiles the pattern
// once; IsMatch and Replace both go through Find, which makes its own match data for each search,
// so the compiled code is all that copies share. Places are byte offsets, not character counts.
#define PCRE2_CODE_UNIT_WIDTH 8
#include "engine/platform/Regex.h"

#include "engine/Error.h"

#include <pcre2.h>

#include <array>

namespace Morvane::Engine {

namespace {

    std::string DescribePatternError(int code)
    {
        std::array<PCRE2_UCHAR, 256> text {};
        pcre2_get_error_message(code, text.data(), text.size());
        return reinterpret_cast<const char*>(text.data());
    }

}

Regex::Regex(std::string_view pattern)
{
    int error = 0;
    size_t place = 0;
    _code = std::shared_ptr<pcre2_code>(pcre2_compile(reinterpret_cast<PCRE2_SPTR>(pattern.data()), pattern.size(),
                                            PCRE2_UTF | PCRE2_UCP, &error, &place, nullptr),
        &pcre2_code_free);
    // PCRE2 gives null for a wrong pattern and has then filled in both the error code and the
    // place.
    if (!_code)
        throw ArgumentError(
            "The pattern is wrong at character " + std::to_string(place) + ": " + DescribePatternError(error),
            "pattern");
}

bool Regex::Find(std::string_view text, size_t from, Match& match) const
{
    const std::unique_ptr<pcre2_match_data, decltype(&pcre2_match_data_free)> data(
        pcre2_match_data_create_from_pattern(_code.get(), nullptr), &pcre2_match_data_free);
    const std::unique_ptr<pcre2_match_context, decltype(&pcre2_match_context_free)> context(
        pcre2_match_context_create(nullptr), &pcre2_match_context_free);
    // A pattern with nested repeats can try a huge number of ways to match. Beyond this limit
    // PCRE2 gives up with a negative result, which is thrown below rather than taken for "no
    // match".
    pcre2_set_match_limit(context.get(), 1'000'000);
    const int result = pcre2_match(
        _code.get(), reinterpret_cast<PCRE2_SPTR>(text.data()), text.size(), from, 0, data.get(), context.get());
    if (result == PCRE2_ERROR_NOMATCH)
        return false;
    if (result < 0)
        throw InvalidOperationError("The text can't be searched: " + DescribePatternError(result));
    const auto* places = pcre2_get_ovector_pointer(data.get());
    match = { places[0], places[1] };
    return true;
}

bool Regex::IsMatch(std::string_view text) const
{
    Match match {};
    return Find(text, 0, match);
}

// Copies the text between matches and asks the function for the rest. With `x*` changed to "-",
// "ab" becomes "-a-b-": an empty match before each letter and one at the end.
std::string Regex::Replace(
    std::string_view text, const std::function<std::string(std::string_view match)>& change) const
{
    std::string replaced;
    size_t from = 0;
    for (Match match {}; from <= text.size() && Find(text, from, match);) {
        replaced += text.substr(from, match.Begin - from);
        replaced += change(text.substr(match.Begin, match.End - match.Begin));
        from = match.End;
        if (match.End == match.Begin) { // an empty match: go on behind the next character
            size_t next = from + 1;
            // Bytes of the form 10xxxxxx continue a UTF-8 character; the next search must not
            // start in the middle of one.
            while (next < text.size() && (text[next] & 0xC0) == 0x80)
                ++next;
            replaced += text.substr(from, next - from);
            from = next;
        }
    }
    // After an empty match at the end, from is one past the size, where substr would throw.
    return from < text.size() ? replaced.append(text.substr(from)) : replaced;
}

}
