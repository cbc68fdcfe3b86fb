/*
 * Answers questions about a short ordered list of tags and keeps related tags from piling up in
 * it. The searches walk the members in order and compare through each tag's lineage, so a special
 * member meets a question about a general tag but not the other way round. Add does the merging,
 * and AddRange goes through it for each tag, so the result can depend on the order of adding.
 */
#include "match3/board/chip/ChipTagSet.h"

#include "engine/Error.h"
#include "engine/TypeBuilder.h"

#include <algorithm>

namespace Morvane::Match3 {

void ChipTagSet::Describe(Engine::TypeBuilder<ChipTagSet>& type) { type.Field("_chipTags", &ChipTagSet::_chipTags); }

Engine::Ref<ChipTag> ChipTagSet::Find(const ChipTag& tag) const
{
    // Gives the member, not the tag asked for: a set of Red asked for Coloured answers Red.
    for (const auto& member : _chipTags)
        if (member->IsSameOrChildOf(tag))
            return member;
    return nullptr;
}

Engine::Ref<ChipTag> ChipTagSet::FindFirstOf(std::span<const Tag> tags) const
{
    // The given tags form the outer loop: asked for Blue, then Red, a set of Red and Blue answers
    // Blue.
    for (const auto& tag : tags)
        if (auto found = Find(*tag))
            return found;
    return nullptr;
}

Engine::Ref<ChipTag> ChipTagSet::FindFirstChildOf(const ChipTag& parent) const
{
    for (const auto& member : _chipTags)
        if (member->IsChildOf(parent))
            return member;
    return nullptr;
}

Engine::Ref<ChipTag> ChipTagSet::GetFirst(AbstractTags abstractTags) const
{
    for (const auto& member : _chipTags)
        if (abstractTags == AbstractTags::Allowed || !member->IsAbstract())
            return member;
    return nullptr;
}

void ChipTagSet::Add(const Tag& tag)
{
    if (_abstractTags == AbstractTags::Refused && tag->IsAbstract())
        throw Engine::ArgumentError("Can't add abstract tag to set with non-abstract tags restriction", "newTag");
    for (auto& member : _chipTags) {
        // With Coloured in the set, adding Red ends here; with only Red in it, adding Coloured
        // overwrites Red in its place below.
        if (tag->IsSameOrChildOf(*member))
            return;
        if (member->IsChildOf(*tag)) {
            member = tag;
            return;
        }
    }
    _chipTags.push_back(tag);
}

void ChipTagSet::AddRange(const ChipTagSet& tags)
{
    for (const auto& tag : tags)
        Add(tag);
}

void ChipTagSet::Remove(const ChipTag& tag)
{
    // Removing Red from a set that holds only Coloured does nothing, since Coloured is not below
    // Red.
    const auto found = std::find_if(
        _chipTags.begin(), _chipTags.end(), [&tag](const auto& member) { return member->IsSameOrChildOf(tag); });
    if (found != _chipTags.end())
        _chipTags.erase(found);
}

}
