#pragma once

#include "core/util/Marks.h"
#include "engine/content/FieldValue.h"
#include "match3/board/impact/ImpactTypeRef.h"

#include <vector>

namespace Morvane::Match3 {

/// A set of impact kinds in the order in which they were added.
class ImpactTypeHashSet {
public:
    /// Whether the kind was new.
    bool Add(const ImpactTypeRef& type);
    void AddRange(const ImpactTypeHashSet& types);
    /// Whether the kind was there.
    bool Remove(const ImpactType& type);
    /// This very kind, without its relatives.
    bool Contains(const ImpactType& type) const;
    /// The kind, or one that it inherits from: what a rule written for these kinds accepts.
    bool ContainsIncludingInherited(const ImpactType& type) const;

    void Clear();
    bool IsEmpty() const { return _types.empty(); }
    size_t GetCount() const { return _types.size(); }
    auto begin() const { return _types.begin(); }
    auto end() const { return _types.end(); }

private:
    std::vector<ImpactTypeRef> _types;
    Core::Marks _marks; ///< of these kinds, and perhaps of some that have left
};

}

/// In content a list of assets.
template <>
struct Morvane::Engine::FieldValue<Morvane::Match3::ImpactTypeHashSet> {
    static void Read(Match3::ImpactTypeHashSet& into, const ContentValue& value, ContentReader& reader);
    static void Redirect(Match3::ImpactTypeHashSet&, const CloneMap&) { }
};
