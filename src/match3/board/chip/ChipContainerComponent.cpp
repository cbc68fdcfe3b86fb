/*
 * Keeps the links between containers and chips, and walks the stack that they form. A change sets
 * the links first, through Put for one container or Exchange for two; then chips that move start
 * moving, and the events come last, so listeners find the new chips in place. The silent ways do
 * not raise ChipChanged. Searches for a free container or the innermost chip go inwards from chip
 * to nested container, while visibility in the hierarchy is asked outwards.
 */
#include "match3/board/chip/ChipContainerComponent.h"

#include "engine/SceneObject.h"
#include "engine/Transform.h"
#include "engine/TypeBuilder.h"
#include "match3/board/cell/CellComponent.h"
#include "match3/board/chip/ChipComponent.h"
#include "match3/board/chip/ChipTagsComponent.h"

#include <utility>

namespace Morvane::Match3 {

REGISTER_TYPE(ChipContainerComponent);

void ChipContainerComponent::Describe(Engine::TypeBuilder<ChipContainerComponent>& type)
{
    type.Field("_chip", &ChipContainerComponent::_chip)
        .Field("_visibleChipTags", &ChipContainerComponent::_visibleChipTags)
        .Field("_matchEnablingChipTags", &ChipContainerComponent::_matchEnablingChipTags)
        .Field("_containsChipOnGeneration", &ChipContainerComponent::_containsChipOnGeneration);
}

void ChipContainerComponent::SetChip(Engine::Ref<ChipComponent> chip)
{
    if (chip && chip->IsActiveAndEnabled()) {
        ChangeChip(*chip, ChipMovementType::Immediate);
        return;
    }
    const auto previous = _chip;
    // Read before Put, which takes the chip out of its old container.
    const auto from = chip ? chip->GetParentContainer() : nullptr;
    Put(chip);
    RaiseChange(previous, chip, from);
}

void ChipContainerComponent::ChangeChip(ChipComponent& chip, ChipMovementType type)
{
    // The container that will report the leaving is the one of the chip's cell, looked up while
    // the chip is still there.
    const auto previous = _chip;
    Engine::Ref<ChipContainerComponent> from;
    if (const auto cell = chip.GetCell())
        from = cell->GetContainer();
    Put(chip);
    chip.Movement.MoveTo(*this, { type });
    RaiseChange(previous, chip, from);
}

void ChipContainerComponent::ChangeChipSilently(ChipComponent& chip, ChipMovementType type)
{
    Put(chip);
    chip.Movement.MoveTo(*this, { type });
}

/// The new chip leaves its old container, and comes off the board for a moment, before it becomes this one's.
void ChipContainerComponent::Put(Engine::Ref<ChipComponent> chip)
{
    if (chip && chip == _chip)
        return;
    // The old chip's object is detached first, so that it does not stay under this container
    // beside the new one.
    if (_chip)
        _chip->GetObject().SetParent(nullptr);
    _chip = chip;
    if (!chip)
        return;
    // The old container is emptied only if it still holds this chip; it may have been given
    // another one already.
    if (const auto parent = chip->GetParentContainer(); parent && parent != this && parent->_chip == chip) {
        parent->_chip = nullptr;
        chip->LeaveBoard();
    }
    chip->PlaceObjectIn(*this);
}

void ChipContainerComponent::RaiseChange(
    Engine::Ref<ChipComponent> previous, Engine::Ref<ChipComponent> now, Engine::Ref<ChipContainerComponent> from)
{
    // Putting in the chip that is held already, or emptying an empty container, tells nobody.
    if (previous == now)
        return;
    // If A comes from X into Y, which held B, X raises (A, none) first and Y then raises (B, A).
    if (from)
        from->ChipChanged.Raise(now, nullptr);
    ChipChanged.Raise(previous, now);
}

void ChipContainerComponent::SwapChips(ChipContainerComponent& other, ChipMovementType type)
{
    // Both chips are remembered because Exchange swaps the members, while the moves and events
    // below need to know who was where.
    const auto own = _chip;
    const auto others = other._chip;
    Exchange(other);
    if (others)
        others->Movement.MoveTo(*this, { type });
    if (own)
        own->Movement.MoveTo(other, { type, true });
    // A move that nobody holds has already ended by now, so a chip's Moved can come before
    // ChipChanged.
    ChipChanged.Raise(own, others);
    other.ChipChanged.Raise(others, own);
}

void ChipContainerComponent::SwapChipsSilently(ChipContainerComponent& other)
{
    Exchange(other);
    // The new chip comes first here, whereas ChipChanged gives the previous one first. No movement
    // is started either.
    ChipChangedSilently.Raise(_chip, other._chip);
    other.ChipChangedSilently.Raise(other._chip, _chip);
}

/// Both containers know their new chips before the chips look where they are.
void ChipContainerComponent::Exchange(ChipContainerComponent& other)
{
    std::swap(_chip, other._chip);
    if (_chip)
        _chip->PlaceObjectIn(*this);
    if (other._chip)
        other._chip->PlaceObjectIn(other);
}

void ChipContainerComponent::RotateChips(
    std::span<const Engine::Ref<ChipContainerComponent>> containers, std::span<const ChipMovementType> types)
{
    const size_t count = containers.size();
    // Swapping neighbours from the end carries the last chip to the front: A, B, C becomes A, C, B
    // and then C, A, B. With fewer than two containers nothing is swapped.
    for (size_t i = count; i-- > 1;)
        containers[i]->Exchange(*containers[i - 1]);
    // Moves start only when all chips are in their new containers. The chip now in container 0 of
    // three came from (0 + 3 - 1) % 3 = 2 and takes that type, so types must be empty or as long
    // as containers.
    for (size_t i = 0; i < count; ++i)
        if (const auto chip = containers[i]->_chip)
            chip->Movement.MoveTo(
                *containers[i], { types.empty() ? ChipMovementType::Immediate : types[(i + count - 1) % count] });
    // What container i held before is now one further on, which gives the previous chip without a
    // copy of the old order.
    for (size_t i = 0; i < count; ++i)
        containers[i]->ChipChanged.Raise(containers[(i + 1) % count]->_chip, containers[i]->_chip);
}

ChipContainerComponent* ChipContainerComponent::FindFreeContainer()
{
    auto* container = this;
    while (container && container->_chip)
        container = container->_chip->GetContainer().Get();
    return container;
}

bool ChipContainerComponent::PushChip(ChipComponent& chip, GenerationSource source)
{
    auto* container = FindFreeContainer();
    // Only these two sources may fill a container that takes no chip on generation. The flag is
    // asked of the free container alone, not of those around it.
    const bool isGenerated =
        source != GenerationSource::Instantiation && source != GenerationSource::PredefinedFieldInitialization;
    if (!container || (isGenerated && !container->_containsChipOnGeneration))
        return false;
    container->SetChip(chip);
    return true;
}

Engine::Ref<ChipComponent> ChipContainerComponent::PopChip()
{
    if (!_chip)
        return nullptr;
    // Goes inwards while the nested container holds a chip. Only the container that loses its chip
    // raises ChipChanged; an empty stack gives none.
    const auto inner = _chip->GetContainer();
    if (inner && inner->_chip)
        return inner->PopChip();
    const auto chip = _chip;
    SetChip(nullptr);
    return chip;
}

Engine::Ref<ChipComponent> ChipContainerComponent::GetTopChip() const
{
    if (!_chip)
        return GetObject().Get<ChipComponent>();
    auto top = _chip;
    while (const auto child = top->GetChild())
        top = child;
    return top;
}

bool ChipContainerComponent::Shows(const ChipTagSet& tags) const
{
    // An empty tag set lets nothing show, and neither does an empty container.
    return _chip && !tags.IsEmpty() && _chip->GetTags().FindFirstOf(tags, NestedChips::Visible);
}

bool ChipContainerComponent::IsContainingChipVisible() const { return Shows(_visibleChipTags); }
bool ChipContainerComponent::IsMatchEnablingChipVisible() const { return Shows(_matchEnablingChipTags); }

bool ChipContainerComponent::IsContainingChipVisibleInHierarchy() const
{
    if (!IsContainingChipVisible())
        return false;
    // Goes outwards from the chip that owns this container to the one which holds that chip. It
    // ends with true at a container that no chip owns, such as a cell's, or whose owner lies in
    // none.
    const auto owner = GetObject().Get<ChipComponent>();
    const auto around = owner ? owner->GetParentContainer() : nullptr;
    return !around || around->IsContainingChipVisibleInHierarchy();
}

}
