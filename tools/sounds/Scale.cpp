/*
 * Turns written notes and chord tones into pitch numbers, twelve to the octave, and reports those
 * outside the scale. Words are eaten from the front: first the letter and its sharp, then what
 * remains is read as an octave or a kind of chord. Both ways end in the same check, so a scale
 * without tones refuses every pitch.
 */
#include "Scale.h"

#include <sstream>

namespace Morvane::Tools {

namespace {

    /// Takes "F#" off the front of "F#5" or "F#m7".
    int TakeTone(const Line& line, std::string& word)
    {
        static const std::map<std::string, int> letters { { "C", 0 }, { "D", 2 }, { "E", 4 }, { "F", 5 }, { "G", 7 },
            { "A", 9 }, { "B", 11 } };
        const bool isSharp = word.size() > 1 && word[1] == '#';
        const int tone = line.Find(letters, word.substr(0, 1)) + isSharp;
        word.erase(0, 1 + isSharp);
        return tone;
    }

}

std::vector<std::string> Together(const std::string& word)
{
    std::vector<std::string> notes;
    std::istringstream stream(word);
    for (std::string note; std::getline(stream, note, '+');)
        notes.push_back(note);
    return notes;
}

Scale::Scale(Line& line)
{
    for (std::string word : line.TakeNotes())
        _tones.insert(TakeTone(line, word));
}

int Scale::Check(const Line& line, int pitch) const
{
    if (!_tones.contains(pitch % 12))
        line.Fail("a note is not in the scale");
    return pitch;
}

int Scale::Pitch(const Line& line, std::string word, int step) const
{
    if (word[0] == '*')
        return Check(line, step + (word == "*" ? 0 : int(line.Number(word.substr(1)))));
    const int tone = TakeTone(line, word);
    // "A4" gives 9 + 12 * 5 = 69, the pitch that Hertz turns into 440.
    return Check(line, tone + 12 * (int(line.Number(word)) + 1));
}

int Scale::ChordTone(const Line& line, std::string chord, int number, int lowest) const
{
    static const std::map<std::string, std::vector<int>> kinds { { "", { 0, 4, 7 } }, { "m", { 0, 3, 7 } },
        { "7", { 0, 4, 7, 10 } }, { "m7", { 0, 3, 7, 10 } }, { "maj7", { 0, 4, 7, 11 } }, { "sus4", { 0, 5, 7 } } };
    const int root = TakeTone(line, chord);
    const std::vector<int>& tones = line.Find(kinds, chord);
    if (number < 1 || number > int(tones.size()))
        line.Fail("the chord has no tone " + std::to_string(number));
    // Adding 12 keeps the left side of % from going negative. For the third tone of "F#m7" above
    // 62 it is 6 + 7 - 2 + 12 = 23, which leaves 11 and gives 73.
    return Check(line, lowest + (root + tones[number - 1] - lowest % 12 + 12) % 12);
}

}
