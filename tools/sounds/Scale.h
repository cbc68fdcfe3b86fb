#pragma once

#include "Line.h"

#include <set>

namespace Morvane::Tools {

/// "D4+A4" sounds together.
std::vector<std::string> Together(const std::string& word);

/// The tones that may be played. All that follows a `scale` line keeps to it.
class Scale {
public:
    Scale() = default;

    explicit Scale(Line& line);

    int Check(const Line& line, int pitch) const;

    /// "F#5"; in a series also "*" for the step's note and "*-12" for the octave below.
    int Pitch(const Line& line, std::string word, int step = 0) const;

    /// The third tone of "F#m7" is its fifth. It is placed in the octave above `lowest`.
    int ChordTone(const Line& line, std::string chord, int number, int lowest) const;

private:
    std::set<int> _tones;
};

}
