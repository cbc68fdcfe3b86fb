/*
 * Turns a tap on a chip's view into an activation of the chip. While the chip can be tapped, the
 * activator is registered with the moves system and the player action provider; changes of cell,
 * block status or active zone make it check again. A tap passes further checks of the moment, then
 * performs an activation impact between the two events.
 */
#include "match3/board/chip/ChipActivator.h"

#include "core/app/di/DependencyContainer.h"
#include "engine/TypeBuilder.h"
#include "match3/board/GridZoneSystem.h"
#include "match3/board/actions/ChipActivationPlayerActionProvider.h"
#include "match3/board/cell/CellComponent.h"
#include "match3/board/chip/ChipComponent.h"
#include "match3/board/chip/ChipStatusController.h"
#include "match3/board/chip/IChipPresenter.h"
#include "match3/board/moving/MovesSystem.h"

namespace Morvane::Match3 {

REGISTER_TYPE(ChipActivator);

void ChipActivator::Describe(Engine::TypeBuilder<ChipActivator>& type)
{
    type.Field("_activationMode", &ChipActivator::_activationMode)
        .Field("_activationWeight", &ChipActivator::_activationWeight);
}

void ChipActivator::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_movesSystem, _playerActionProvider, _gridZoneSystem);
}

void ChipActivator::OnSwitchedOn()
{
    _gridZoneSystem->ChangedZone.Add(WhileEnabled(this), &ChipActivator::UpdateRegistration);
    // The mode is read here, so a change of it while switched on does not move the listener to
    // another event.
    GetTapEvent().Add(WhileEnabled(this), &ChipActivator::HandleChipActivation);
}

void ChipActivator::Listen(ChipComponent& chip)
{
    chip.ContainerCellChanged.Add(WhileFollowing(this), &ChipActivator::UpdateRegistration);
    chip.GetStatus().BlockStatusChanged.Add(WhileFollowing(this), &ChipActivator::UpdateRegistration);
    // The chip may have been placed or blocked before the listeners were added, so the state is
    // brought up to date at once.
    UpdateRegistration();
}

Engine::Event<Engine::Ref<ChipComponent>>& ChipActivator::GetTapEvent() const
{
    switch (_activationMode) {
    case ActivationMode::DoubleTab:
        return GetPresenter().DoubleTapped;
    case ActivationMode::LongTap:
        return GetPresenter().LongTapped;
    default:
        return GetPresenter().Tapped;
    }
}

bool ChipActivator::IsUsable() const
{
    const auto chip = GetChip();
    const auto cell = chip->GetContainerCell();
    // A nested chip has no container cell and so is not usable, though it does have a cell.
    return cell && !chip->GetStatus().IsBlocked() && cell->IsInCurrentActiveRect();
}

void ChipActivator::UpdateRegistration()
{
    // Zone changes can arrive while the view has no chip, and IsUsable relies on one.
    if (GetChip())
        SetRegistered(IsUsable());
}

// The last state is not remembered, so both systems can get the same call several times in a row.
void ChipActivator::SetRegistered(bool isRegistered)
{
    if (isRegistered) {
        _movesSystem->RegisterChipActivator(*this);
        _playerActionProvider->RegisterChipActivator(*this);
    } else {
        _movesSystem->UnregisterChipActivator(*this);
        _playerActionProvider->UnregisterChipActivator(*this);
    }
}

void ChipActivator::HandleChipActivation()
{
    const auto chip = GetChip();
    const auto cell = chip->GetCell();
    // These conditions change too often to be part of the registration, so they are checked at the
    // tap.
    if (!cell->IsStable() || chip->Movement.IsMoving() || !_movesSystem->IsActivationPossible())
        return;
    // Position and event are copied to locals because the impact may destroy the chip together
    // with its view, and this object with them.
    const auto position = cell->GetGridPosition();
    const auto activated = ChipActivated; // a chip that is gone at once still counts as a move
    ChipActivating.Raise(position);
    chip->Impacts.ScheduleActivation()->Perform();
    activated.Raise(position);
}

}
