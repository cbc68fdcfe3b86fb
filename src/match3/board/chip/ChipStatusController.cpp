/*
 * Collects the reasons that block a chip and answers from them what may be done with it.
 * HandleBlock keeps the list and raises BlockStatusChanged, while the questions combine the list
 * with the chip's settings, stability and accepted impacts at the moment they are asked. CanFall
 * alone looks at which reasons hold, not just at whether there are any.
 */
#include "match3/board/chip/ChipStatusController.h"

#include "engine/SceneObject.h"
#include "engine/TypeBuilder.h"
#include "match3/board/chip/BlockReason.h"
#include "match3/board/chip/ChipComponent.h"
#include "match3/board/chip/ChipComponentSettings.h"

#include <algorithm>

namespace Morvane::Match3 {

REGISTER_TYPE(ChipStatusController);

void ChipStatusController::Describe(Engine::TypeBuilder<ChipStatusController>& type)
{
    type.Field("_canFallBlockReasons", &ChipStatusController::_canFallBlockReasons);
}

void ChipStatusController::HandleBlock(BlockStatus status, const Reason& reason)
{
    const auto found = std::find(_blockReasons.begin(), _blockReasons.end(), reason);
    if (status == BlockStatus::Blocked) {
        // A reason is held once however often it is reported, so a single Free call lifts it.
        if (found == _blockReasons.end())
            _blockReasons.push_back(reason);
        if (_blockReasons.size() == 1)
            BlockStatusChanged.Raise(true);
    } else {
        if (found != _blockReasons.end())
            _blockReasons.erase(found);
        if (_blockReasons.empty())
            BlockStatusChanged.Raise(false);
    }
}

bool ChipStatusController::CanFall() const
{
    // A blocked chip may still fall, as long as none of its reasons is listed in
    // _canFallBlockReasons.
    return std::ranges::none_of(_blockReasons, [this](const Reason& reason) {
        return std::ranges::find(_canFallBlockReasons, reason) != _canFallBlockReasons.end();
    });
}

bool ChipStatusController::CanBeMoved() const
{
    return GetChip().GetSettings().IsMovable() && GetChip().IsStable() && !IsBlocked();
}

bool ChipStatusController::CanBeShuffled() const { return GetChip().GetSettings().CanBeShuffled() && !IsBlocked(); }
bool ChipStatusController::CanBeTapped() const { return GetChip().IsStable() && !IsBlocked(); }

bool ChipStatusController::CanBeImpacted(const ImpactType& type) const
{
    return !IsBlocked() && GetChip().Impacts.Accepts(type);
}

// Remembers the chip for later calls; the object must carry a ChipComponent.
ChipComponent& ChipStatusController::FindChip() const { return *(_chip = &*GetObject().Get<ChipComponent>()); }

}
