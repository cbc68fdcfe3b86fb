/*
 * Reacts to chips that pass one end of a teleport: it moves the chip's view to that end's cell,
 * sets the direction of its animation, and plays a clip and a sound. To hear of a pass it follows
 * both cells of the teleport and, through them, the chips that lie there, moving its handler from
 * the old chip to the new one when a cell's chip changes. SetTeleport names the teleport;
 * following lasts only while the presenter is enabled.
 */
#include "match3/mechanics/ways/TeleportPresenter.h"

#include "core/app/di/DependencyContainer.h"
#include "engine/SceneObject.h"
#include "engine/Transform.h"
#include "engine/TypeBuilder.h"
#include "engine/animation/ClipPlayer.h"
#include "engine/sound/AudioSource.h"
#include "match3/board/GridSystem.h"
#include "match3/board/cell/CellComponent.h"
#include "match3/board/chip/ChipComponent.h"
#include "match3/board/chip/IChipPresenter.h"
#include "match3/board/views/ChipFallingPresenter.h"
#include "match3/mechanics/ways/Teleport.h"
#include "match3/rules/feedback/Match3Sounds.h"

#include <utility>

namespace Morvane::Match3 {

REGISTER_TYPE(TeleportPresenter);

void TeleportPresenter::Describe(Engine::TypeBuilder<TeleportPresenter>& type)
{
    type.Base<BaseGridAnimatee>()
        .Field("_teleportAnimationName", &TeleportPresenter::_teleportAnimationName)
        .Field("_isReactingOnTeleportationOut", &TeleportPresenter::_isReactingOnTeleportationOut)
        .Field("_passingSound", &TeleportPresenter::_passingSound);
}

void TeleportPresenter::InjectDependencies(Core::DependencyContainer& container)
{
    BoardPartPresenter::InjectDependencies(container);
    container.Resolve(_gridSystem, _sounds);
}

void TeleportPresenter::SetTeleport(Engine::Ref<Teleport> teleport)
{
    // Kept while disabled too, since OnEnabled follows it later.
    _teleport = teleport;
    LeaveBoard();
    // The place on the board comes from where the object stands, so it must be in position before
    // this call.
    if (teleport)
        JoinBoard(_gridSystem->WorldToGrid(GetTransform().GetPosition()));
    if (IsActiveAndEnabled())
        Follow(teleport);
}

// The chips of both cells: one that comes out belongs to the target cell already

void TeleportPresenter::Follow(Engine::Ref<Teleport> teleport)
{
    // The former teleport is let go first, so following the same one again doesn't double the
    // handlers. Its cells may be gone by now, hence the check; a new teleport must have both.
    if (const auto previous = std::exchange(_followed, teleport))
        for (const auto& cell : { previous->GetSourceCell(), previous->GetTargetCell() })
            if (cell) {
                cell->ChipChanged.Remove(this, &TeleportPresenter::OnChipChanged);
                StopListening(cell->GetChip());
            }
    if (teleport)
        for (const auto& cell : { teleport->GetSourceCell(), teleport->GetTargetCell() }) {
            cell->ChipChanged.Add(this, &TeleportPresenter::OnChipChanged);
            Listen(cell->GetChip());
        }
}

void TeleportPresenter::OnChipChanged(CellComponent& cell, Engine::Ref<ChipComponent> previous)
{
    StopListening(previous);
    Listen(cell.GetChip());
}

void TeleportPresenter::Listen(const Engine::Ref<ChipComponent>& chip)
{
    // Keeps to one handler for a chip, even if both cells report the same one.
    StopListening(chip);
    // An empty cell, a chip without a presenter or a view without a ChipFallingPresenter gives
    // nothing to listen to.
    const auto view = chip ? chip->GetPresenter() : nullptr;
    if (const auto falling = view ? view->GetViewObject().Get<ChipFallingPresenter>() : nullptr)
        (_isReactingOnTeleportationOut ? falling->TeleportingOut : falling->TeleportingIn)
            .Add(this, &TeleportPresenter::OnChipPassing);
}

void TeleportPresenter::StopListening(const Engine::Ref<ChipComponent>& chip)
{
    const auto view = chip ? chip->GetPresenter() : nullptr;
    if (const auto falling = view ? view->GetViewObject().Get<ChipFallingPresenter>() : nullptr)
        (_isReactingOnTeleportationOut ? falling->TeleportingOut : falling->TeleportingIn)
            .Remove(this, &TeleportPresenter::OnChipPassing);
}

void TeleportPresenter::OnChipPassing(IChipPresenter& chip)
{
    const auto cell = _isReactingOnTeleportationOut ? _teleport->GetTargetCell() : _teleport->GetSourceCell();
    // The fall before it has ended a little short of the cell.
    chip.GetViewObject().GetTransform().SetPosition(cell->GetTransform().GetPosition());
    chip.SetAnimationDirection(
        _isReactingOnTeleportationOut ? _teleport->GetDirectionOut() : _teleport->GetDirectionIn());
    // The clip player is optional; the sound is played without it too.
    if (const auto player = GetObject().Get<Engine::ClipPlayer>())
        player->Play(_teleportAnimationName);
    _sounds->Play(_passingSound);
}

}
