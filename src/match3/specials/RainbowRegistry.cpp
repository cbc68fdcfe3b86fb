/*
 * Keeps two lists of rainbow and tag pairs, one for choices and one for busy colours, which share
 * the same search and removal. Tags match by identity, so a child tag does not count as its
 * parent. Rainbows are held as plain pointers, used only for comparison.
 */
#include "match3/specials/RainbowRegistry.h"

#include "engine/TypeBuilder.h"

#include <algorithm>

namespace Morvane::Match3 {

REGISTER_TYPE(RainbowRegistry);

bool RainbowRegistry::Has(const Entries& entries, const ChipTag& tag)
{
    return std::ranges::any_of(entries, [&tag](const Entry& entry) { return entry.Tag == &tag; });
}

void RainbowRegistry::Forget(Entries& entries, const RainbowComponent& rainbow)
{
    std::erase_if(entries, [&rainbow](const Entry& entry) { return entry.Rainbow == &rainbow; });
}

bool RainbowRegistry::IsChosen(const ChipTag& tag) const { return Has(_chosen, tag); }

void RainbowRegistry::Choose(const RainbowComponent& rainbow, Engine::Ref<ChipTag> tag)
{
    // The first choice stays: until ForgetChoice, another call for the same rainbow does nothing.
    if (std::ranges::find(_chosen, &rainbow, &Entry::Rainbow) == _chosen.end())
        _chosen.push_back({ &rainbow, tag });
}

void RainbowRegistry::ForgetChoice(const RainbowComponent& rainbow) { Forget(_chosen, rainbow); }

bool RainbowRegistry::IsBusy(const ChipTag& tag) const { return Has(_busy, tag); }

void RainbowRegistry::MarkBusy(const RainbowComponent& rainbow, Engine::Ref<ChipTag> tag)
{
    // Marking twice adds two entries; ForgetBusy removes both.
    _busy.push_back({ &rainbow, tag });
}

void RainbowRegistry::ForgetBusy(const RainbowComponent& rainbow) { Forget(_busy, rainbow); }

}
