/*
 * Finds the provider for a pair of chips and runs the combination it creates as a routine. Init
 * collects the providers and builds a lookup of their first tags in the same order, so a bit found
 * in the lookup is also an index into the provider list. The queries and PerformCombination all go
 * through that search, while Run announces the combination, awaits it and has it disposed of at
 * the end.
 */
#include "match3/specials/CombinationSystem.h"

#include "core/app/di/DependencyContainer.h"
#include "core/app/di/Instantiator.h"
#include "core/app/general/Token.h"
#include "engine/SceneObject.h"
#include "engine/TypeBuilder.h"
#include "match3/board/cell/CellComponent.h"
#include "match3/board/chip/ChipComponent.h"
#include "match3/board/chip/ChipTagsComponent.h"
#include "match3/specials/Combination.h"
#include "match3/specials/CombinationProvider.h"

#include <algorithm>
#include <bit>

namespace Morvane::Match3 {

REGISTER_TYPE(CombinationSystem);

namespace {

    /// The scene may still sleep, so only the objects' own switches count.
    bool IsSwitchedOnBelow(const Engine::SceneObject& object, const Engine::SceneObject& root)
    {
        // Climbs from parent to parent until it meets the root, so the object must be the root
        // itself or stand below it.
        return object.IsActiveSelf() && (&object == &root || IsSwitchedOnBelow(*object.GetParent(), root));
    }

}

void CombinationSystem::InjectDependencies(Core::DependencyContainer& container) { container.Resolve(_instantiator); }

void CombinationSystem::Init()
{
    _combinationProviders = GetObject().GetAllInChildren<CombinationProvider>();
    // Has to come before the tags are collected: dropping a provider later would shift the list
    // against the bits of the lookup.
    std::erase_if(_combinationProviders,
        [this](const auto& provider) { return !IsSwitchedOnBelow(provider->GetObject(), GetObject()); });
    std::vector<ChipTagSet::Tag> leadingTags;
    std::ranges::transform(_combinationProviders, std::back_inserter(leadingTags),
        [](const auto& provider) { return provider->GetFirst(); });
    _leadingTags.SetTags(std::move(leadingTags));
}

Engine::Ref<CombinationProvider> CombinationSystem::FindCombinationProvider(
    Engine::Ref<ChipComponent> source, Engine::Ref<ChipComponent> target) const
{
    if (!source)
        return nullptr;
    // A missing target adds no bits, so a move into an empty cell is judged by the source's tags
    // alone.
    const auto findLeadingTags = [this](const ChipComponent* chip) {
        return chip ? _leadingTags.Find(chip->GetTags().GetTotalTags()) : 0;
    };
    // Goes through the set bits from the lowest up, and tags &= tags - 1 clears the one just
    // tried. With 0b1010 it tries provider 1, then 0b1000 is left and it tries provider 3. A bit
    // only says that one of the chips has the provider's first tag; IsFit still has to check the
    // whole pair.
    for (auto tags = findLeadingTags(source.Get()) | findLeadingTags(target.Get()); tags; tags &= tags - 1)
        if (const auto& provider = _combinationProviders[size_t(std::countr_zero(tags))];
            provider->IsFit(*source, target))
            return provider;
    return nullptr;
}

bool CombinationSystem::CanCombine(Engine::Ref<ChipComponent> source, Engine::Ref<ChipComponent> target) const
{
    return bool(FindCombinationProvider(source, target));
}

int CombinationSystem::GetCombinationWeight(Engine::Ref<ChipComponent> source, Engine::Ref<ChipComponent> target) const
{
    const auto provider = FindCombinationProvider(source, target);
    return provider ? provider->GetCombinationWeight() : 0;
}

void CombinationSystem::PerformCombination(
    CellComponent& from, CellComponent& to, Engine::Handler<> prepared, Engine::Handler<> completing)
{
    // The pair must have a provider, as the result is used without a check; CanCombine tells
    // beforehand.
    const auto combination =
        FindCombinationProvider(from.GetChip(), to.GetChip())->Create(*from.GetChip(), to.GetChip());
    // Both handlers are added before the routine starts, so neither event can be raised without
    // them.
    combination->OnPrepared.Add({ *combination, [prepared](Combination&) { prepared(); } });
    combination->OnCompleting.Add({ *combination, [completing](Combination&) { completing(); } });
    PerformCombination(combination, from, to);
}

void CombinationSystem::PerformCombination(
    std::shared_ptr<Combination> combination, CellComponent& from, CellComponent& to)
{
    Start(Run(std::move(combination), from, to));
}

Engine::Routine CombinationSystem::Run(
    std::shared_ptr<Combination> combination, Engine::Ref<CellComponent> from, Engine::Ref<CellComponent> to)
{
    // Keeps its own hold on the instantiator and the combination, and disposes of the combination
    // when the routine's frame goes, which is after Accept has run to its end.
    const Core::Token disposal(
        [instantiator = _instantiator, combination] { instantiator->DisposeObject(*combination); });
    // Raised before Accept, so a listener can still subscribe to the combination's own events.
    CombinationStarted.Raise(*combination);
    co_await combination->Accept(from, to);
}

}
