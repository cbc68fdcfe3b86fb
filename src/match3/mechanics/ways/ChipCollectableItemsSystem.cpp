/*
 * Decides which chips carry collectable items, and keeps the list of those items. Items from the
 * layout arrive through Register while they sync, and OnFieldGenerated sets them on chips before
 * it tries random ones on the rest of the zone. Later chips from generators get their chance in
 * OnChipGenerated. Both random paths go through TryGenerateItem and share the limits in
 * CanBeGenerated, while OnItemAdded lowers the remaining need and restarts the count of swaps for
 * placed and random items alike.
 */
#include "match3/mechanics/ways/ChipCollectableItemsSystem.h"

#include "core/app/di/DependencyContainer.h"
#include "core/app/di/Instantiator.h"
#include "core/state/State.h"
#include "engine/Log.h"
#include "engine/Random.h"
#include "engine/Transform.h"
#include "engine/TypeBuilder.h"
#include "match3/board/GridSystem.h"
#include "match3/board/chip/ChipTagContainer.h"
#include "match3/board/chip/ChipTagSynchronizer.h"
#include "match3/board/chip/ChipTagsComponent.h"
#include "match3/board/moving/SwapSystem.h"
#include "match3/levels/LevelBuilder.h"
#include "match3/levels/requirements/ChipConsumptionRequirement.h"
#include "match3/levels/requirements/ChipStack.h"
#include "match3/levels/requirements/IGoalsSystem.h"
#include "match3/levels/requirements/RequirementInstance.h"
#include "match3/mechanics/ways/ChipCollectableItemComponent.h"
#include "match3/rules/generation/GenerationSystem.h"

#include <algorithm>

namespace Morvane::Match3 {

REGISTER_TYPE(ChipCollectableItemsSystem);

void ChipCollectableItemsSystem::Describe(Engine::TypeBuilder<ChipCollectableItemsSystem>& type)
{
    type.Field("_item", &ChipCollectableItemsSystem::_item)
        .Field("_chipGenerationHandlerOrder", &ChipCollectableItemsSystem::_chipGenerationHandlerOrder);
}

void ChipCollectableItemsSystem::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(
        _instantiator, _chipTagContainer, _generationSystem, _gridSystem, _goalsSystem, _levelBuilder, _swapSystem);
}

void ChipCollectableItemsSystem::Init()
{
    _levelBuilder->RegisterBuildStage(*this);
    _levelBuilder->LevelLoaded.Add(this, &ChipCollectableItemsSystem::OnLevelLoaded);
    _generationSystem->AddFieldGeneratedHandler({ this, &ChipCollectableItemsSystem::OnFieldGenerated });
}

void ChipCollectableItemsSystem::Dispose()
{
    if (_levelBuilder)
        _levelBuilder->UnregisterBuildStage(*this);
    _items.clear();
}

void ChipCollectableItemsSystem::OnEnabled()
{
    _generationSystem->AddChipGeneratedEventHandler(
        { WhileEnabled(this), &ChipCollectableItemsSystem::OnChipGenerated }, _chipGenerationHandlerOrder);
}

void ChipCollectableItemsSystem::Sync(Core::State& state)
{
    ChipTagSynchronizer tags(_chipTagContainer);
    state.BeginDictionary("ChipCollectableItemSystem");
    state.Sync("_generationDensity", _generationDensity);
    state.Sync("_generationOnStartDensity", _generationOnStartDensity);
    state.Sync("_maxChipsToGenerate", _maxChipsToGenerate);
    state.Sync("_turnsToGenerateForSure", _turnsToGenerateForSure);
    state.Sync("_chipTags", _chipTags, tags);
    state.EndDictionary();
}

const Engine::AssetRef<ChipTag>& ChipCollectableItemsSystem::GetItemChipTag() const { return _item->GetChipTag(); }

// Items on the board

void ChipCollectableItemsSystem::Register(Engine::Vector2Int position, ChipCollectableItemComponent& item)
{
    // Only positions are compared. Syncing an item again at the same place changes nothing, and a
    // second item at a taken place gets no entry, so OnFieldGenerated does not place it.
    if (std::ranges::find(_items, position, &Entry::Position) == _items.end())
        _items.push_back({ position, item });
}

void ChipCollectableItemsSystem::Unregister(const ChipCollectableItemComponent& item)
{
    // Removes all entries that hold the item, since one that was synced again after moving may be
    // listed under two positions.
    std::erase_if(_items, [&item](const Entry& entry) { return entry.Item == &item; });
}

Engine::Vector2Int ChipCollectableItemsSystem::GetPosition(const ChipCollectableItemComponent& item) const
{
    if (const auto cell = item.GetChip() ? item.GetChip()->GetCell() : nullptr)
        return cell->GetGridPosition();
    // An item between two chips, or not yet placed, has no cell to ask. Without an entry either,
    // the answer is a default Vector2Int.
    const auto entry = std::ranges::find_if(_items, [&item](const auto& each) { return each.Item == &item; });
    return entry == _items.end() ? Engine::Vector2Int() : entry->Position;
}

// The new board

void ChipCollectableItemsSystem::OnLevelLoaded()
{
    _swapSystem->SwapsFinished.Add(this, &ChipCollectableItemsSystem::OnSwapsFinished);
    const int required = CountRequiredItems();
    // Too many placed items only cause a warning; none is removed here. A level that requires none
    // is not warned about.
    if (required > 0 && required < int(_items.size()))
        Engine::Log::Warning("Predefined goal items more than required by the goal", this);
    // With 10 required and 3 counted on the grid, 7 are still needed. Zero or less stops random
    // items.
    _stillNeeded = required - _gridSystem->GetCurrentAmount(*GetItemChipTag());
}

// Adds up the goals that ask for the item's tag, so two of them with 4 and 6 give 10. Goals of
// other kinds fail the cast and are skipped.
int ChipCollectableItemsSystem::CountRequiredItems() const
{
    int count = 0;
    for (const auto& goal : _goalsSystem->GetGoals())
        if (const auto* requirement = dynamic_cast<const ChipConsumptionRequirement*>(&goal->GetBaseRequirement());
            requirement && requirement->GetRequiredChipTag() == GetItemChipTag())
            count += requirement->GetRequiredCount();
    return count;
}

void ChipCollectableItemsSystem::OnFieldGenerated()
{
    // Walks a copy, because PlaceItem may dispose of an item, whose Dispose then erases its entry
    // from _items.
    for (const auto& entry : std::vector(_items))
        PlaceItem(*entry.Item, entry.Position);
    // Comes after the placing, so chips that were given an item already have its tag and
    // CanBeGenerated refuses them.
    for (const auto& cell : _gridSystem->GetCells(GridArea::CurrentZone))
        if (const auto chip = cell->GetChip())
            TryGenerateItem(*chip, GenerationSource::FieldInitialization);
}

/// On the first chip of the stack that may carry one.
void ChipCollectableItemsSystem::PlaceItem(ChipCollectableItemComponent& item, Engine::Vector2Int position)
{
    const auto cell = _gridSystem->GetCell(position);
    // The whole stack is searched, not just what shows, and a missing cell is treated like a stack
    // without a suitable chip.
    const auto chip = cell ? FindInStack(*cell, StackPart::Whole,
                                 [this](const auto& each) { return bool(each.GetTags().FindFirstOf(_chipTags)); })
                           : nullptr;
    if (!chip) {
        Engine::Log::Warning("No chip can carry the item that the level has placed", &item);
        _instantiator->DisposeGameObject(item.GetObject());
        return;
    }
    item.SetChip(chip);
    OnItemAdded();
}

// More of them

void ChipCollectableItemsSystem::OnChipGenerated(ChipComponent& chip, GenerationSource source)
{
    // Chips from other sources are left out here; those of the new board are handled by
    // OnFieldGenerated.
    if (source == GenerationSource::Generators)
        TryGenerateItem(chip, source);
}

void ChipCollectableItemsSystem::TryGenerateItem(ChipComponent& chip, GenerationSource source)
{
    if (!CanBeGenerated(chip, source))
        return;
    const int share = source == GenerationSource::Generators ? _generationDensity : _generationOnStartDensity;
    // A share of 25 lets draws from 0 to 24 pass and refuses 25 and above, and a share of 0
    // refuses them all.
    if (Engine::Random::Range(0, 100) >= share)
        return;
    // It takes the chip above it when it wakes.
    const auto item = _instantiator->Instantiate(_item, chip.GetTransform().GetPosition(), &chip.GetObject());
    // The item must have its chip by now. It has no entry yet, so GetPosition could otherwise only
    // return the default position.
    _items.push_back({ GetPosition(*item), item });
    OnItemAdded();
}

bool ChipCollectableItemsSystem::CanBeGenerated(const ChipComponent& chip, GenerationSource source) const
{
    const auto cell = chip.GetContainerCell();
    // The maximum applies to all listed items, those from the layout included, so with 5 allowed
    // and 5 listed nothing is added even if the goals need more.
    if (!cell || _stillNeeded < 1 || int(_items.size()) >= _maxChipsToGenerate)
        return false;
    // With the default of 3, generators add nothing after two finished swaps since the last item.
    // From the third on a chip may get one, but the draw in TryGenerateItem still has to succeed.
    // The new board does not wait.
    if (source == GenerationSource::Generators && _swaps < _turnsToGenerateForSure)
        return false;
    // SetChip lends the item's tag to its chip, so the second test keeps a chip from getting two
    // items.
    return chip.GetTags().FindFirstOf(_chipTags) && !chip.GetTags().Has(*GetItemChipTag());
}

void ChipCollectableItemsSystem::OnItemAdded()
{
    --_stillNeeded;
    _swaps = 0;
}

}
