#pragma once

#include "core/util/Marks.h"

#include <algorithm>
#include <vector>

namespace Morvane::Core {

/// The number of a kind, and the kind itself with all the more general ones that it inherits from, nearest first and
/// each once.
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

    /// Kinds are numbered from 0 as they are made.
    size_t GetNumber() const { return _number; }
    bool IsEmpty() const { return _kinds.empty(); }
    bool Has(const Kind& kind) const
    {
        return _marks.MayHave(kind.GetNumber()) && std::ranges::find(_kinds, &kind) != _kinds.end();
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
        _marks.Add(kind.GetNumber());
    }

    static inline size_t _count = 0;
    const size_t _number = _count++;
    std::vector<const Kind*> _kinds;
    Marks _marks;
};

}
