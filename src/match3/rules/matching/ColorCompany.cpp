/*
 * Works out for each place which colours its neighbours would complete there, using bit sets so
 * that all colours are handled together. The field's colours stay referenced, while the company is
 * computed once: the field must outlive this object and stay unchanged while it is in use.
 */
#include "match3/rules/matching/ColorCompany.h"

namespace Morvane::Match3 {

ColorCompany::ColorCompany(MatchField& field)
    : _colors(field.ReadAll())
    , _company(_colors.size())
{
    const ptrdiff_t row = field.GetRowLength();
    const ptrdiff_t start = 2 * row; // without the frame above and below
    const ptrdiff_t end = ptrdiff_t(_colors.size()) - start;
    // With plain pointers the compiler looks at four places at a time.
    const auto* colors = _colors.data();
    auto* company = _company.data();
    for (ptrdiff_t i = start; i < end; ++i) {
        const auto* here = colors + i;
        const auto left = here[-1];
        const auto right = here[1];
        const auto below = here[-row];
        const auto above = here[row];
        const auto lowerLeft = left & below & here[-row - 1];
        const auto lowerRight = right & below & here[-row + 1];
        const auto upperLeft = left & above & here[row - 1];
        const auto upperRight = right & above & here[row + 1];
        const auto leftLine = left & here[-2];
        const auto rightLine = right & here[2];
        const auto lowerLine = below & here[-2 * row];
        const auto upperLine = above & here[2 * row];
        const auto horizontal = leftLine | rightLine | (left & right);
        const auto vertical = lowerLine | upperLine | (below & above);
        // In the order of GetSide: without left, right, lower, upper. If only the left and right
        // neighbours are red, red is in the last two entries alone: a red chip completes the line
        // from below or above, but not by leaving one of its ends.
        company[i] = { vertical | rightLine | lowerRight | upperRight, vertical | leftLine | lowerLeft | upperLeft,
            horizontal | upperLine | upperLeft | upperRight, horizontal | lowerLine | lowerLeft | lowerRight };
    }
}

}
