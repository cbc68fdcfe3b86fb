#pragma once

#include "core/app/invocation/DeferredInvocation.h"
#include "engine/Event.h"
#include "match3/board/chip/ChipMovementType.h"

#include <optional>
#include <vector>

namespace Morvane::Match3 {

class ChipComponent;
class ChipContainerComponent;

/// One way of a chip into a container.
struct ChipMove {
    ChipMovementType Type = ChipMovementType::Immediate;
    bool IsSwapped = false; ///< this is the chip that the player moved
};

/// What a chip is on its way with. It moves until everybody who shows or runs a movement has let go of its end.
class ChipMovement {
public:
    explicit ChipMovement(ChipComponent& chip)
        : _chip(chip)
    {
    }

    /// For a movement that the caller carries out. It lasts until he and all who locked its end have let go.
    [[nodiscard]] Core::Hold Start(ChipMovementType type);
    /// Shows the way into the container, which holds the chip already. With nobody to hold it the move ends at once.
    void MoveTo(ChipContainerComponent& container, ChipMove move);
    void MoveToSilently(const ChipContainerComponent& container);

    bool IsMoving() const { return _movements > 0; }
    /// A way into a container is still being shown.
    bool IsUnderWay() const { return _moves > 0; }

    Engine::Event<ChipComponent&, Core::Hold&> Started;
    Engine::Event<const ChipMove&, Core::Hold&> Moving;
    /// The last running movement has ended, or another kind of movement has taken over.
    Engine::Event<ChipComponent&, ChipMovementType> Moved;

    /// Ends one running movement, whoever holds it.
    void EndOne();
    /// Nothing that is still held will be reported.
    void Cancel();

private:
    /// Of one kind, which run or wait to be used again. The calls are dropped when the chip goes first.
    using Ends = std::vector<Core::DeferredInvocation>;

    void BeginOne(ChipMovementType type);
    void EndMove();
    Core::Hold Defer(Ends& ends, void (ChipMovement::*end)());

    ChipComponent& _chip;
    std::optional<ChipMovementType> _type;
    int _movements = 0;
    int _moves = 0;
    Ends _ends;
    Ends _moveEnds;
};

}
