#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IDisposable.h"
#include "match3/board/chip/ChipTagSet.h"

#include <optional>
#include <span>

namespace Morvane::Match3 {

/// Whether a question about a chip's tags goes on to the chips nested in it.
enum class NestedChips {
    Ignored,
    Visible, ///< as far as the containers show them
    MatchEnabling, ///< as far as the containers let them take part in matches
    All,
};

/// A chip's tags: those of its kind, and those pushed onto it while it is on the board.
class ChipTagsComponent final : public Core::BaseBehaviour, public Core::IDisposable {
public:
    static void Describe(Engine::TypeBuilder<ChipTagsComponent>& type);

    /// Own tags, then pushed ones.
    const ChipTagSet& GetTotalTags() const
    {
        if (_pushedTags.IsEmpty())
            return GetOwnTags();
        return _totalTags ? *_totalTags : CollectTotalTags();
    }
    const ChipTagSet& GetOwnTags() const { return _ownTags ? *_ownTags : CollectOwnTags(); }
    void SetOwnTags(ChipTagSet tags);

    bool Has(const ChipTag& tag, NestedChips nested = NestedChips::Ignored) const
    {
        return GetTotalTags().Has(tag) || (nested != NestedChips::Ignored && Find(tag, nested));
    }
    Engine::Ref<ChipTag> Find(const ChipTag& tag, NestedChips nested = NestedChips::Ignored) const;
    Engine::Ref<ChipTag> FindFirstOf(
        std::span<const ChipTagSet::Tag> tags, NestedChips nested = NestedChips::Ignored) const;
    Engine::Ref<ChipTag> FindFirstOf(const ChipTagSet& tags, NestedChips nested = NestedChips::Ignored) const;
    /// Nested chips never answer with an abstract tag.
    Engine::Ref<ChipTag> GetFirst(AbstractTags abstractTags, NestedChips nested = NestedChips::Ignored) const;

    /// To the own tags.
    void AddRange(const ChipTagSet& tags);
    void Push(const ChipTagSet::Tag& tag);
    void Pop(const ChipTag& tag);
    void ClearPushedTags();

private:
    void Dispose() override { ClearPushedTags(); }

    void OnPushedTagsChanged();
    const ChipTagSet& CollectTotalTags() const;
    const ChipTagSet& CollectOwnTags() const;
    /// The tags of the chip inside this one, if the question goes on to it.
    const ChipTagsComponent* GetNested(NestedChips nested) const;
    /// Asks this chip, then the nested ones, until one has an answer.
    template <class Question>
    Engine::Ref<ChipTag> Ask(NestedChips nested, const Question& question) const;

    ChipTagSet _tags;

    mutable std::optional<ChipTagSet> _ownTags; ///< made from `_tags` at the first question
    ChipTagSet _pushedTags { AbstractTags::Allowed };
    mutable std::optional<ChipTagSet> _totalTags; ///< none after a change
};

}
