#pragma once

#include <filesystem>
#include <map>
#include <string>
#include <vector>

namespace Morvane::Tools {

/// One line of a description. Its words are taken from left to right; what follows // is for people.
class Line {
public:
    Line(std::string place, const std::string& text);

    bool IsEmpty() const { return _next == _words.size(); }
    std::string Take();
    /// Whether the next word is that one; it is taken then.
    bool TakeIf(const std::string& word);

    /// Words up to the next name: names begin with a small letter, notes and chords do not.
    std::vector<std::string> TakeNotes();
    /// The rest of the line: a name and a number, again and again.
    void TakeValues(const std::map<std::string, double*>& values);

    double Number(const std::string& word) const;

    template <class T>
    const T& Find(const std::map<std::string, T>& table, const std::string& name) const
    {
        if (auto found = table.find(name); found != table.end())
            return found->second;
        std::string known;
        for (const auto& [key, value] : table)
            known += " " + key;
        Fail("'" + name + "' is unknown; there are" + known);
    }

    /// Throws with file and line in front of the reason.
    [[noreturn]] void Fail(const std::string& reason) const;

private:
    std::string _place;
    std::vector<std::string> _words;
    size_t _next = 0;
};

/// A line at the margin with the indented lines below it.
struct Block {
    Line Head;
    std::vector<Line> Body;
};

std::vector<Block> ReadBlocks(const std::filesystem::path& path);

}
