/*
 * Splits a command at its whitespace and hands the words out in order. Callers take words and
 * numbers one by one and finish with End, which refuses leftovers.
 */
#pragma once

#include "engine/Error.h"

#include <charconv>
#include <sstream>
#include <string>
#include <vector>

namespace Morvane::Match3 {

/// The words of one command, taken one after the other. Throws for whatever is not as it should be.
class CommandLine {
public:
    explicit CommandLine(const std::string& line)
    {
        std::istringstream words(line);
        for (std::string word; words >> word;)
            _words.push_back(word);
    }

    bool IsAtEnd() const { return _next == _words.size(); }
    std::string TakeWord()
    {
        if (IsAtEnd())
            throw Engine::FormatError("something is missing at the end");
        return _words[_next++];
    }
    // Both limits are allowed. With 1 to 9, "9" passes, "12" is out of range, and "9x" is no
    // number because parsing stops before the x. A number too large for an int is refused as no
    // number too. The word counts as taken even when this throws.
    int TakeNumber(int from, int to)
    {
        const auto word = TakeWord();
        int number = 0;
        const auto [end, error] = std::from_chars(word.data(), word.data() + word.size(), number);
        if (error != std::errc() || end != word.data() + word.size())
            throw Engine::FormatError("'" + word + "' is no number");
        if (number < from || number > to)
            throw Engine::FormatError(word + " is not between " + std::to_string(from) + " and " + std::to_string(to));
        return number;
    }
    void End() const
    {
        if (!IsAtEnd())
            throw Engine::FormatError("'" + _words[_next] + "' is too much");
    }

private:
    std::vector<std::string> _words;
    size_t _next = 0;
};

}
