/*
 * Draws chip templates by weight, narrows a weighted list by forbidden tags, and converts such a
 * list to and from its layout form. A layout names templates by number. Reading therefore looks
 * the numbers up among the level's origins, while writing puts a placeholder in their place.
 */
#include "match3/rules/generation/ChipWeights.h"

#include "core/state/State.h"
#include "core/util/RandomUtils.h"
#include "engine/SceneObject.h"
#include "match3/board/chip/ChipComponent.h"
#include "match3/board/chip/ChipTagsComponent.h"
#include "match3/levels/LevelBuilderOriginsFactory.h"

#include <algorithm>

namespace Morvane::Match3 {

namespace {

    /// Written in place of a template's number, which the running game does not know.
    constexpr int NoOrigin = -1;

    struct ChipWeightItem final : Core::ISynchronizable {
        void Sync(Core::State& state) override
        {
            state.Sync("Value", Value);
            state.Sync("OriginId", OriginId);
        }

        int OriginId = NoOrigin;
        int Value = 0;
    };

}

Engine::Ref<ChipComponent> DrawChip(const ChipWeights& weights, const Engine::Ref<Core::ICustomRandom>& random)
{
    return weights.IsEmpty() ? nullptr : Core::RandomUtils::RandomElement(weights, random);
}

ChipWeights FilterChips(const ChipWeights& weights, const ForbiddenChipTags& notAllowed)
{
    // An entry without a chip has no tags to check and keeps its weight, so a later draw can
    // return none even from a list that is not empty.
    ChipWeights allowed;
    for (const auto& [chip, weight] : weights)
        if (!chip ||
            std::ranges::none_of(notAllowed, [&](const auto& tag) { return tag && chip->GetTags().Has(*tag); }))
            allowed.Add(chip, weight);
    return allowed;
}

void ChipWeightsLayout::Sync(Core::State& state)
{
    std::vector<ChipWeightItem> items(_weights.GetCount());
    std::ranges::transform(_weights, items.begin(), [](const auto& pair) {
        ChipWeightItem item;
        item.Value = pair.second;
        return item;
    });
    state.Sync("Items", items);
    // The items start with -1, so a real number shows that the state was read, and one is enough
    // to rebuild the whole list. An empty list leaves the weights as they were.
    if (std::ranges::all_of(items, [](const auto& item) { return item.OriginId == NoOrigin; }))
        return; // nothing was read
    _weights.Clear();
    for (const auto& item : items)
        _weights.Add(FindChipOrigin(_origins, item.OriginId), item.Value);
}

Engine::Ref<ChipComponent> FindChipOrigin(const LevelBuilderOriginsFactory& origins, int id)
{
    // A number without an origin gives none, which Sync still adds as an entry with its weight.
    const auto origin = origins.FindOrigin(id);
    return origin ? origin->Get<ChipComponent>() : nullptr;
}

}
