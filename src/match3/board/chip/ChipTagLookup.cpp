/*
 * Works out which of the tags given to SetTags a chip tag meets, as one bit for each, and
 * remembers the answer by the tag's number.
 */
#include "match3/board/chip/ChipTagLookup.h"

#include "engine/Error.h"

#include <limits>

namespace Morvane::Match3 {

void ChipTagLookup::SetTags(std::vector<ChipTagSet::Tag> tags)
{
    // The limit is 31 tags: with 32, a tag below all of them would set every bit and look like
    // Unknown.
    if (tags.size() >= std::numeric_limits<Bits>::digits)
        throw Engine::ArgumentError("Too many tags for one lookup", "tags");
    _tags = std::move(tags);
    // Remembered bits stand for places in the old list, so they mean nothing for the new one.
    _known.clear();
}

ChipTagLookup::Bits ChipTagLookup::Learn(const ChipTag& tag) const
{
    Bits bits = 0;
    for (size_t i = 0; i < _tags.size(); ++i)
        if (tag.IsSameOrChildOf(*_tags[i]))
            bits |= Bits(1) << i;
    // A tag numbered 5 grows an empty table to 6 places and leaves 0 to 4 Unknown.
    if (tag.GetNumber() >= _known.size())
        _known.resize(tag.GetNumber() + 1, Unknown);
    return _known[tag.GetNumber()] = bits;
}

}
