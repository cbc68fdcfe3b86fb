#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IDisposable.h"
#include "engine/Event.h"
#include "match3/board/chip/ChipMovement.h"
#include "match3/board/chip/ChipTagSet.h"
#include "match3/rules/GenerationSource.h"

#include <span>

namespace Morvane::Match3 {

/// Holds one chip. Cells have one, and so have chips that can hold another: containers and chips form a stack.
class ChipContainerComponent final : public Core::BaseBehaviour, public Core::IDisposable {
public:
    static void Describe(Engine::TypeBuilder<ChipContainerComponent>& type);

    Engine::Ref<ChipComponent> GetChip() const { return _chip; }
    /// An active chip moves here at once, any other is only put in. None empties the container.
    void SetChip(Engine::Ref<ChipComponent> chip);
    /// Puts the chip in and lets it move here.
    void ChangeChip(ChipComponent& chip, ChipMovementType type);
    void ChangeChipSilently(ChipComponent& chip, ChipMovementType type);
    /// This container's chip moves as the swapped one.
    void SwapChips(ChipContainerComponent& other, ChipMovementType type);
    void SwapChipsSilently(ChipContainerComponent& other);
    /// Each chip goes one container on, the last one to the first; it moves as the type given for where it came from.
    /// Without types all move at once.
    static void RotateChips(
        std::span<const Engine::Ref<ChipContainerComponent>> containers, std::span<const ChipMovementType> types);
    void DeleteChipSilently() { Put(nullptr); }

    /// Whether some container of the stack is free.
    bool CanInsertChip() { return FindFreeContainer(); }
    /// Into the first free container of the stack. Gives false when none is free or that one takes no such chip.
    bool PushChip(ChipComponent& chip, GenerationSource source);
    /// Takes out the innermost chip of the stack.
    Engine::Ref<ChipComponent> PopChip();
    /// The innermost chip; for an empty container the chip that owns it.
    Engine::Ref<ChipComponent> GetTopChip() const;

    /// What this container lets show of its chip, by the chip's tags.
    bool IsContainingChipVisible() const;
    bool IsMatchEnablingChipVisible() const;
    /// All containers around this one show it too.
    bool IsContainingChipVisibleInHierarchy() const;
    bool ContainsChipOnGeneration() const { return _containsChipOnGeneration; }

    /// With the previous chip and the new one. When a chip leaves for another container, this one reports the chip
    /// that left and none.
    Engine::Event<Engine::Ref<ChipComponent>, Engine::Ref<ChipComponent>> ChipChanged;
    /// Only for silent swaps: with this container's new chip and the other's.
    Engine::Event<Engine::Ref<ChipComponent>, Engine::Ref<ChipComponent>> ChipChangedSilently;

private:
    void Dispose() override { _chip = nullptr; }

    void Put(Engine::Ref<ChipComponent> chip);
    void Exchange(ChipContainerComponent& other);
    void RaiseChange(
        Engine::Ref<ChipComponent> previous, Engine::Ref<ChipComponent> now, Engine::Ref<ChipContainerComponent> from);
    /// The first free container from here inwards; none when the stack ends with a chip that can hold no other.
    ChipContainerComponent* FindFreeContainer();
    bool Shows(const ChipTagSet& tags) const;

    Engine::Ref<ChipComponent> _chip;
    ChipTagSet _visibleChipTags;
    ChipTagSet _matchEnablingChipTags;
    bool _containsChipOnGeneration = true;
};

}
