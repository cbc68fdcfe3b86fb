#pragma once

#include "match3/rules/matching/MatchField.h"

namespace Morvane::Match3 {

/// Tells of most places on a board at once that nothing can match there. Every match joins a chip with two others of
/// its colour that stand next to it, or behind such a neighbour in the same line.
class ColorCompany {
public:
    explicit ColorCompany(MatchField& field);

    bool MayMatch(Engine::Vector2Int position) const { return At(_colors, position) & At(_pairs, position); }
    /// Once the chip from there has changed places with the one here.
    bool MayMatchAfterSwap(Engine::Vector2Int here, Engine::Vector2Int from) const
    {
        const auto colors = At(_colors, from);
        // Until then the chip itself is company for this place. It is missed, unless the other one has its colour.
        return colors & At(colors & At(_colors, here) ? _pairs : _trios, here);
    }

private:
    using Places = std::vector<ColorSet>; ///< by the field's index

    ColorSet At(const Places& places, Engine::Vector2Int position) const
    {
        return places[size_t(_field.GetIndex(position))];
    }

    const MatchField& _field;
    const Places& _colors; ///< the field's
    Places _pairs; ///< the colours of which two such chips stand around the place
    Places _trios; ///< the same with three
};

}
