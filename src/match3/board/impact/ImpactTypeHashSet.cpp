/*
 * Keeps kinds in a plain list for exact answers and order, with marks beside it as a quick first
 * test for questions about inheritance.
 */
#include "match3/board/impact/ImpactTypeHashSet.h"

#include "match3/board/impact/ImpactType.h"

#include <algorithm>

namespace Morvane::Match3 {

bool ImpactTypeHashSet::Add(const ImpactTypeRef& type)
{
    if (Contains(*type))
        return false;
    _types.push_back(type);
    _marks.Add(type->GetNumber());
    return true;
}

void ImpactTypeHashSet::AddRange(const ImpactTypeHashSet& types)
{
    // Into an empty set the whole other set is copied, marks included; otherwise Add() drops
    // duplicates.
    if (IsEmpty()) {
        *this = types;
        return;
    }
    for (const auto& type : types)
        Add(type);
}

bool ImpactTypeHashSet::Remove(const ImpactType& type)
{
    // The mark stays behind, which at worst lets the quick test pass needlessly; the list still
    // decides.
    return std::erase_if(_types, [&type](const ImpactTypeRef& each) { return each == &type; }) > 0;
}

bool ImpactTypeHashSet::Contains(const ImpactType& type) const
{
    return std::any_of(_types.begin(), _types.end(), [&type](const ImpactTypeRef& each) { return each == &type; });
}

bool ImpactTypeHashSet::ContainsIncludingInherited(const ImpactType& type) const
{
    // Disjoint marks rule a match out without a search.
    return type.GetLineage().GetMarks().MayOverlap(_marks) &&
        std::ranges::any_of(_types, [&type](const ImpactTypeRef& each) { return each->Accepts(type); });
}

void ImpactTypeHashSet::Clear()
{
    _types.clear();
    _marks.Clear();
}

}

// Replaces what the set held; a kind listed twice enters once.
void Morvane::Engine::FieldValue<Morvane::Match3::ImpactTypeHashSet>::Read(
    Match3::ImpactTypeHashSet& into, const ContentValue& value, ContentReader& reader)
{
    std::vector<Match3::ImpactTypeRef> types;
    FieldValue<std::vector<Match3::ImpactTypeRef>>::Read(types, value, reader);
    into.Clear();
    for (const auto& type : types)
        into.Add(type);
}
