/*
 * Carries a copy of a thrown chip's view to the place of the chip and then lets the real chip
 * arrive. Landing shows the chip's own view, lifts the lock on the target cell and releases the
 * arrival, in that order. Disposal takes the same path, so a flight that is cut short still
 * delivers its chip.
 */
#include "match3/mechanics/ways/ChipSpawnerFlightPresenter.h"

#include "core/presentation/movement/MovementSequence.h"
#include "engine/SceneObject.h"
#include "engine/Transform.h"
#include "engine/TypeBuilder.h"
#include "match3/board/chip/ChipComponent.h"
#include "match3/board/chip/IChipPresenter.h"
#include "match3/board/impact/Impact.h"

#include <utility>

namespace Morvane::Match3 {

REGISTER_TYPE(ChipSpawnerFlightPresenter);

void ChipSpawnerFlightPresenter::Move(
    Engine::Ref<ChipComponent> chip, std::shared_ptr<Impact> cellLock, ViewHold arrival)
{
    _chip = chip;
    _cellLock = std::move(cellLock);
    _arrival = std::move(arrival);
    if (const auto view = chip->CloneView()) {
        view->GetViewObject().SetParent(&GetObject());
        view->GetViewObject().GetTransform().SetLocalPosition({});
    }
    const auto sequence = GetObject().Get<Core::MovementSequence>();
    // Added before the movement starts, so that even an immediate end is heard.
    sequence->Finished.Add(this, &ChipSpawnerFlightPresenter::Land);
    sequence->Move(chip->GetTransform().GetPosition(), Core::AfterMovement::Destroy);
}

void ChipSpawnerFlightPresenter::Land()
{
    // Land is reached from the end of the movement and from Dispose. Taking the lock out makes the
    // second call do nothing.
    if (const auto lock = std::exchange(_cellLock, nullptr))
        Arrive(_chip, *lock, std::move(_arrival));
}

void ChipSpawnerFlightPresenter::Arrive(const Engine::Ref<ChipComponent>& chip, Impact& cellLock, ViewHold arrival)
{
    if (const auto view = chip ? chip->GetPresenter() : nullptr)
        view->GetViewObject().SetActive(true);
    // Must come before the release, which can run PlaceChip at once; the cell should no longer be
    // locked when it is checked there.
    cellLock.Cancel();
    arrival.Release();
}

}
