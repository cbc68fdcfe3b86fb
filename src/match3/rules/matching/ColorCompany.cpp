#include "match3/rules/matching/ColorCompany.h"

namespace Morvane::Match3 {

ColorCompany::ColorCompany(MatchField& field)
    : _field(field)
    , _colors(field.ReadAll())
    , _pairs(_colors.size())
    , _trios(_colors.size())
{
    const ptrdiff_t row = field.GetRowLength();
    const auto start = size_t(2 * row); // without the frame above and below
    for (size_t i = start; i < _colors.size() - start; ++i) {
        ColorSet once = 0;
        ColorSet twice = 0;
        ColorSet thrice = 0;
        const auto add = [&](ColorSet more) {
            thrice |= twice & more;
            twice |= once & more;
            once |= more;
        };
        for (const ptrdiff_t step : { ptrdiff_t(-1), ptrdiff_t(1), -row, row }) {
            const auto* next = &_colors[i] + step;
            add(next[0]);
            add(next[0] & next[step]);
        }
        _pairs[i] = twice;
        _trios[i] = thrice;
    }
}

}
