/*
 * Splits a line of text into words and hands them out through one position that only moves
 * forward, and groups the lines of a file into blocks by their indentation. Each line remembers
 * its file and number, so an error found long after reading still names the place.
 */
#include "Line.h"

#include <fstream>
#include <sstream>
#include <stdexcept>

namespace Morvane::Tools {

Line::Line(std::string place, const std::string& text)
    : _place(std::move(place))
{
    // Without "//" find returns npos, and substr then keeps the whole text.
    std::istringstream stream(text.substr(0, text.find("//")));
    for (std::string word; stream >> word;)
        _words.push_back(word);
}

std::string Line::Take()
{
    if (IsEmpty())
        Fail("the line ends too early");
    return _words[_next++];
}

bool Line::TakeIf(const std::string& word)
{
    const bool isNext = !IsEmpty() && _words[_next] == word;
    _next += isNext;
    return isNext;
}

std::vector<std::string> Line::TakeNotes()
{
    std::vector<std::string> notes;
    // In ASCII, capitals and digits come before 'a': "C4" and "120" are taken, "bass" ends the
    // notes.
    while (!IsEmpty() && _words[_next][0] < 'a')
        notes.push_back(Take());
    return notes;
}

void Line::TakeValues(const std::map<std::string, double*>& values)
{
    while (!IsEmpty()) {
        // The name is looked up before the number is taken, so an unknown name is reported first;
        // a name at the end of the line fails in the second Take.
        double* value = Find(values, Take());
        *value = Number(Take());
    }
}

double Line::Number(const std::string& word) const
{
    std::istringstream stream(word);
    double number = 0;
    // Reading must also reach the end of the word: "1.5" passes, while "12x" leaves the x behind
    // and fails.
    if (!(stream >> number) || !stream.eof())
        Fail("'" + word + "' is not a number");
    return number;
}

void Line::Fail(const std::string& reason) const { throw std::runtime_error(_place + ": " + reason); }

std::vector<Block> ReadBlocks(const std::filesystem::path& path)
{
    std::ifstream file(path);
    if (!file)
        throw std::runtime_error(path.string() + ": cannot be read");
    std::vector<Block> blocks;
    std::string text;
    for (int number = 1; std::getline(file, text); ++number) {
        Line line(path.string() + ":" + std::to_string(number), text);
        if (line.IsEmpty())
            continue;
        // Only a space counts as indentation; a line that begins with a tab starts a new block.
        if (text[0] != ' ')
            blocks.push_back({ line, {} });
        else if (blocks.empty())
            line.Fail("belongs to nothing");
        else
            blocks.back().Body.push_back(line);
    }
    return blocks;
}

}
