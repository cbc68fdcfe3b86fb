#pragma once

#include "match3/board/chip/ChipTagSet.h"

#include <cstdint>
#include <vector>

namespace Morvane::Match3 {

/// Tells which of some fixed tags a chip has, with one bit for each. What a kind of chip means is only worked out once.
class ChipTagLookup {
public:
    using Bits = uint32_t;

    void SetTags(std::vector<ChipTagSet::Tag> tags);
    const std::vector<ChipTagSet::Tag>& GetTags() const { return _tags; }

    Bits Find(const ChipTagSet& set) const
    {
        Bits found = 0;
        for (const auto& tag : set)
            found |= Find(*tag);
        return found;
    }

private:
    static constexpr Bits Unknown = ~Bits(0);

    Bits Find(const ChipTag& tag) const
    {
        const bool isKnown = tag.GetNumber() < _known.size() && _known[tag.GetNumber()] != Unknown;
        return isKnown ? _known[tag.GetNumber()] : Learn(tag);
    }
    Bits Learn(const ChipTag& tag) const;

    std::vector<ChipTagSet::Tag> _tags;
    mutable std::vector<Bits> _known; ///< by the number of the tag
};

}
