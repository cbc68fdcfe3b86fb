#pragma once

#include "match3/rules/matching/MatchField.h"

#include <array>

namespace Morvane::Match3 {

/// Tells of all places on a board at once which colours would find company there: two chips in line with the place, or
/// three that make a square with it. No match does without.
class ColorCompany {
public:
    explicit ColorCompany(MatchField& field);

    // Places by the field's index

    bool MayMatch(int place) const { return _colors[size_t(place)] & GetAll(place); }
    /// Once the chip from there, a neighbour, has changed places with the one here.
    bool MayMatchAfterSwap(int here, int from) const
    {
        const auto colors = _colors[size_t(from)];
        // Where it came from, it is missed, unless the other one has its colour.
        return colors & (colors & _colors[size_t(here)] ? GetAll(here) : _company[size_t(here)][GetSide(from - here)]);
    }

private:
    /// Of one place, without the chip on its left, right, lower or upper side.
    using Company = std::array<ColorSet, 4>;

    static size_t GetSide(int step) { return step < -1 ? 2 : step > 1 ? 3 : size_t(step > 0); }
    ColorSet GetAll(int place) const
    {
        const auto& company = _company[size_t(place)];
        return company[0] | company[1] | company[2] | company[3];
    }

    const std::vector<ColorSet>& _colors; ///< the field's
    std::vector<Company> _company;
};

}
