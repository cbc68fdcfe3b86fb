/*
 * Shows a chip booster's giveaway as icons flying to the chosen cells. PresentGiveaway stores the
 * hold, the cells and the icon, then starts from this object's position or from the parcel's drop
 * point. SendChips launches one flight for each cell, and OnLanded counts them down. The last
 * landing disposes of this object, and its Dispose lets go of the hold.
 */
#include "match3/rewards/GeneratingChipMatch3RewardPresenter.h"

#include "core/app/di/Instantiator.h"
#include "core/presentation/movement/MovementSequence.h"
#include "engine/Transform.h"
#include "engine/TypeBuilder.h"
#include "engine/graphics/SpriteRenderer.h"
#include "match3/board/cell/CellComponent.h"
#include "match3/rewards/ChipBoosterMatch3Reward.h"

namespace Morvane::Match3 {

REGISTER_TYPE(GeneratingChipMatch3RewardPresenter);

void GeneratingChipMatch3RewardPresenter::Describe(Engine::TypeBuilder<GeneratingChipMatch3RewardPresenter>& type)
{
    type.Field("_movementSequencePrefab", &GeneratingChipMatch3RewardPresenter::_movementSequencePrefab)
        .Field("_parcel", &GeneratingChipMatch3RewardPresenter::_parcel);
}

void GeneratingChipMatch3RewardPresenter::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_instantiator);
}

void GeneratingChipMatch3RewardPresenter::PresentGiveaway(Match3Reward& reward, const Core::Hold& giving)
{
    // Works for chip booster rewards only: the reference cast throws std::bad_cast for another
    // kind.
    const auto& chips = dynamic_cast<ChipBoosterMatch3Reward&>(reward);
    _giving = ViewHold(*this, giving);
    _cells = chips.GetPlacingCells();
    _icon = chips.GetBooster()->GetIcon();
    if (!_parcel)
        return SendChips(GetTransform().GetPosition());
    // Subscribed before the sequence starts, so that the drop point can't be missed.
    _parcel->DropPointReached.Add(this, &GeneratingChipMatch3RewardPresenter::SendChips);
    _parcel->StartSequence(Core::AfterMovement::Destroy);
}

void GeneratingChipMatch3RewardPresenter::SendChips(Engine::Vector3 start)
{
    // Set in full before the first launch: with 3 cells, a flight that ended at once would leave 2
    // and not end the show early.
    _flights = _cells.size();
    for (const auto& cell : _cells) {
        const auto flight = _instantiator->Instantiate(_movementSequencePrefab, start);
        if (const auto picture = flight->GetObject().GetInChildren<Engine::SpriteRenderer>())
            picture->SetPicture(_icon);
        flight->Finished.Add(this, &GeneratingChipMatch3RewardPresenter::OnLanded);
        flight->Move(cell->GetTransform().GetPosition(), Core::AfterMovement::Destroy);
    }
}

void GeneratingChipMatch3RewardPresenter::OnLanded()
{
    if (--_flights == 0)
        _instantiator->DisposeGameObject(GetObject());
}

}
