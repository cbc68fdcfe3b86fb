#pragma once

#include "core/util/Marks.h"

#include <algorithm>
#include <vector>

namespace Morvane::Core {

/// A kind, then all the more general ones that it inherits from, nearest first and each once.
template <class Kind>
class Lineage {
public:
    /// Once all of them are loaded.
    template <class Parents>
    void Collect(const Kind& kind, Parents Kind::* parents)
    {
        Add(kind);
        for (size_t i = 0; i < _kinds.size(); ++i)
            for (const auto& parent : _kinds[i]->*parents)
                if (parent && !Has(*parent))
                    Add(*parent);
    }

    bool IsEmpty() const { return _kinds.empty(); }
    bool Has(const Kind& kind) const
    {
        return _marks.MayHave(kind) && std::ranges::find(_kinds, &kind) != _kinds.end();
    }
    const Marks& GetMarks() const { return _marks; }
    bool Overlaps(const Lineage& other) const
    {
        return std::ranges::any_of(_kinds, [&other](const Kind* kind) { return other.Has(*kind); });
    }

private:
    void Add(const Kind& kind)
    {
        _kinds.push_back(&kind);
        _marks.Add(kind);
    }

    std::vector<const Kind*> _kinds;
    Marks _marks;
};

}
