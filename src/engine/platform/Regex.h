#pragma once

#include <functional>
#include <memory>
#include <string>
#include <string_view>

struct pcre2_real_code_8;

namespace Morvane::Engine {

/// A pattern over Unicode text: `\w` and `\b` know the letters of every script. Searching stops with an
/// InvalidOperationError where a text would keep it busy for too long.
class Regex {
public:
    /// Throws an ArgumentError for a pattern that is none.
    explicit Regex(std::string_view pattern);

    /// Anywhere in the text.
    bool IsMatch(std::string_view text) const;
    /// Puts in place of each match what the function gives for it, as it is.
    std::string Replace(std::string_view text, const std::function<std::string(std::string_view match)>& change) const;

private:
    struct Match {
        size_t Begin;
        size_t End;
    };
    /// Gives false when there is none from there on.
    bool Find(std::string_view text, size_t from, Match& match) const;

    std::shared_ptr<pcre2_real_code_8> _code;
};

}
