/*
 * Turns the sign towards the cell's gravity, plays its clip, and passes the direction on to the
 * view of a chip that can fall.
 */
#include "match3/presentation/CellGravityPresenter.h"

#include "engine/Transform.h"
#include "engine/TypeBuilder.h"
#include "engine/animation/ClipPlayer.h"
#include "match3/board/cell/CellComponent.h"
#include "match3/board/chip/ChipComponent.h"
#include "match3/board/chip/IChipPresenter.h"

namespace Morvane::Match3 {

REGISTER_TYPE(CellGravityPresenter);

void CellGravityPresenter::PlayAnimation(const CellComponent& cell)
{
    const Engine::Vector2 way(GetOffset(cell.GetGravity()));
    // The sign points down when unturned: a way of (0, -1) leaves it as it is, (1, 0) gives a
    // quarter turn.
    GetTransform().SetRotation(Engine::Quaternion::Between({ 0, -1, 0 }, { way.X, way.Y, 0 }));
    GetObject().Get<Engine::ClipPlayer>()->Play();
    const auto chip = cell.GetChip();
    // The trigger's name ends in the name of the gravity value, so renaming a value breaks the
    // link to the animator.
    if (const auto view = chip && chip->CanFall() ? chip->GetPresenter() : nullptr)
        view->SetTrigger("OnGravity" + Engine::GetEnumName(cell.GetGravity()));
}

}
