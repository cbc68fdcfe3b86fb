/*
 * Answers questions about a chip's tags from two layers, own and pushed, and can carry a question
 * on into nested chips. Own tags are copied from the described field when first needed, and the
 * total is own plus pushed, cached until either layer changes. Each change must therefore reset
 * _totalTags. Changes to pushed tags also raise the chip's TagsSetChanged, while SetOwnTags and
 * AddRange raise nothing.
 */
#include "match3/board/chip/ChipTagsComponent.h"

#include "engine/SceneObject.h"
#include "engine/TypeBuilder.h"
#include "match3/board/chip/ChipComponent.h"
#include "match3/board/chip/ChipContainerComponent.h"

namespace Morvane::Match3 {

REGISTER_TYPE(ChipTagsComponent);

void ChipTagsComponent::Describe(Engine::TypeBuilder<ChipTagsComponent>& type)
{
    type.Field("_tags", &ChipTagsComponent::_tags);
}

const ChipTagSet& ChipTagsComponent::CollectTotalTags() const
{
    // The copy brings along the own set's rule on abstract tags, which then applies to the pushed
    // tags added to it.
    _totalTags.emplace(GetOwnTags());
    _totalTags->AddRange(_pushedTags);
    return *_totalTags;
}

const ChipTagSet& ChipTagsComponent::CollectOwnTags() const
{
    // Abstract tags are allowed here, because a set with the default rule would throw on the first
    // one in _tags.
    _ownTags.emplace(AbstractTags::Allowed);
    _ownTags->AddRange(_tags);
    return *_ownTags;
}

void ChipTagsComponent::SetOwnTags(ChipTagSet tags)
{
    _ownTags = std::move(tags);
    _totalTags.reset();
}

void ChipTagsComponent::AddRange(const ChipTagSet& tags)
{
    // Called for its side effect: it fills _ownTags, which may still be empty and is dereferenced
    // next.
    GetOwnTags();
    _ownTags->AddRange(tags);
    _totalTags.reset();
}

void ChipTagsComponent::Push(const ChipTagSet::Tag& tag)
{
    _pushedTags.Add(tag);
    OnPushedTagsChanged();
}

void ChipTagsComponent::Pop(const ChipTag& tag)
{
    _pushedTags.Remove(tag);
    OnPushedTagsChanged();
}

void ChipTagsComponent::ClearPushedTags()
{
    // Without pushed tags nothing changes, so handlers are not called, for instance when Dispose
    // runs on a chip that never had any.
    if (_pushedTags.IsEmpty())
        return;
    _pushedTags.Clear();
    OnPushedTagsChanged();
}

void ChipTagsComponent::OnPushedTagsChanged()
{
    // The cache goes before the event, so that handlers asking for the total tags get the new
    // ones.
    _totalTags.reset();
    if (const auto chip = GetObject().Get<ChipComponent>())
        chip->TagsSetChanged.Raise(*chip);
}

const ChipTagsComponent* ChipTagsComponent::GetNested(NestedChips nested) const
{
    if (nested == NestedChips::Ignored)
        return nullptr;
    const auto container = GetObject().Get<ChipContainerComponent>();
    if (!container || !container->GetChip())
        return nullptr;
    // Only All skips the container's own answer; the two other modes each ask it a different
    // question.
    const bool isOpen = nested == NestedChips::All ||
        (nested == NestedChips::Visible ? container->IsContainingChipVisible()
                                        : container->IsMatchEnablingChipVisible());
    return isOpen ? &container->GetChip()->GetTags() : nullptr;
}

template <class Question>
Engine::Ref<ChipTag> ChipTagsComponent::Ask(NestedChips nested, const Question& question) const
{
    // The outer chip answers first, so the order of the tags asked for counts only within one
    // chip. For Red, then Blue, an outer Blue chip holding a Red one answers Blue. The same mode
    // goes down with the question, so one closed container ends the walk.
    if (auto answer = question(GetTotalTags()))
        return answer;
    const auto* next = GetNested(nested);
    return next ? next->Ask(nested, question) : nullptr;
}

Engine::Ref<ChipTag> ChipTagsComponent::Find(const ChipTag& tag, NestedChips nested) const
{
    return Ask(nested, [&tag](const ChipTagSet& own) { return own.Find(tag); });
}

Engine::Ref<ChipTag> ChipTagsComponent::FindFirstOf(std::span<const ChipTagSet::Tag> tags, NestedChips nested) const
{
    return Ask(nested, [tags](const ChipTagSet& own) { return own.FindFirstOf(tags); });
}

Engine::Ref<ChipTag> ChipTagsComponent::FindFirstOf(const ChipTagSet& tags, NestedChips nested) const
{
    return Ask(nested, [&tags](const ChipTagSet& own) { return own.FindFirstOf(tags); });
}

Engine::Ref<ChipTag> ChipTagsComponent::GetFirst(AbstractTags abstractTags, NestedChips nested) const
{
    if (auto first = GetTotalTags().GetFirst(abstractTags))
        return first;
    // Does not use Ask, because the caller's choice on abstract tags holds for this chip only and
    // changes to Refused below it.
    const auto* next = GetNested(nested);
    return next ? next->GetFirst(AbstractTags::Refused, nested) : nullptr;
}

}
