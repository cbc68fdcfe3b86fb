#pragma once

#include "engine/Asset.h"
#include "match3/board/chip/ChipTag.h"

#include <algorithm>
#include <span>
#include <vector>

namespace Morvane::Match3 {

enum class AbstractTags { Refused, Allowed };

/// An ordered set of tags that keeps only the most general of related ones. Every question counts a tag as met by
/// the same tag or any tag below it.
class ChipTagSet {
public:
    using Tag = Engine::AssetRef<ChipTag>;

    explicit ChipTagSet(AbstractTags abstractTags = AbstractTags::Refused)
        : _abstractTags(abstractTags)
    {
    }
    static void Describe(Engine::TypeBuilder<ChipTagSet>& type);

    /// The first member that is the tag or below it.
    Engine::Ref<ChipTag> Find(const ChipTag& tag) const;
    bool Has(const ChipTag& tag) const
    {
        return std::ranges::any_of(_chipTags, [&tag](const auto& member) { return member->IsSameOrChildOf(tag); });
    }
    /// For the first of the given tags that any member meets; their order decides, not the set's.
    Engine::Ref<ChipTag> FindFirstOf(std::span<const Tag> tags) const;
    Engine::Ref<ChipTag> FindFirstOf(const ChipTagSet& tags) const { return FindFirstOf(tags._chipTags); }
    /// The first member strictly below the tag.
    Engine::Ref<ChipTag> FindFirstChildOf(const ChipTag& parent) const;
    Engine::Ref<ChipTag> GetFirst(AbstractTags abstractTags) const;

    /// Changes nothing when a member covers the tag already; otherwise the tag takes the place of the first member
    /// below it, or comes last. Throws for an abstract tag where they are refused.
    void Add(const Tag& tag);
    void AddRange(const ChipTagSet& tags);
    /// Takes away the first member that is the tag or below it.
    void Remove(const ChipTag& tag);
    void Clear() { _chipTags.clear(); }

    size_t GetCount() const { return _chipTags.size(); }
    bool IsEmpty() const { return _chipTags.empty(); }
    auto begin() const { return _chipTags.begin(); }
    auto end() const { return _chipTags.end(); }

private:
    std::vector<Tag> _chipTags;
    AbstractTags _abstractTags;
};

}
