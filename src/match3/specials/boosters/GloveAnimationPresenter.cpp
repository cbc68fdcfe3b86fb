/*
 * Plays the glove's clips and keeps the glove on top of a chip between the capture and the drop.
 * PlayIdleAnimation stores the cell to follow, OnLateUpdate copies the position of that cell's
 * chip view, and PlayDropAnimation clears the cell again. The capture and the drop give routines
 * to wait for, while the idle call returns at once.
 */
#include "match3/specials/boosters/GloveAnimationPresenter.h"

#include "engine/SceneObject.h"
#include "engine/Transform.h"
#include "engine/TypeBuilder.h"
#include "engine/animation/PlayToEnd.h"
#include "match3/board/cell/CellComponent.h"
#include "match3/board/chip/ChipComponent.h"
#include "match3/board/chip/IChipPresenter.h"

namespace Morvane::Match3 {

REGISTER_TYPE(GloveAnimationPresenter);

void GloveAnimationPresenter::Describe(Engine::TypeBuilder<GloveAnimationPresenter>& type)
{
    type.Field("_captureAnimation", &GloveAnimationPresenter::_captureAnimation)
        .Field("_idleAnimation", &GloveAnimationPresenter::_idleAnimation)
        .Field("_dropAnimation", &GloveAnimationPresenter::_dropAnimation);
}

Engine::Routine GloveAnimationPresenter::PlayCaptureAnimation()
{
    return Engine::PlayToEnd(GetObject().Get<Engine::ClipPlayer>(), _captureAnimation);
}

void GloveAnimationPresenter::PlayIdleAnimation(CellComponent& cell)
{
    _followed = cell;
    GetObject().Get<Engine::ClipPlayer>()->Play(_idleAnimation);
    AnimationIdleStarted.Raise();
}

Engine::Routine GloveAnimationPresenter::PlayDropAnimation()
{
    // Cleared before the clip starts, so the glove no longer moves with the chip while it lets go.
    _followed = nullptr;
    return Engine::PlayToEnd(GetObject().Get<Engine::ClipPlayer>(), _dropAnimation);
}

void GloveAnimationPresenter::OnLateUpdate()
{
    // The chip is looked up anew each time, because the cell may hold another one or none. Without
    // a cell, chip or view the glove stays where it is.
    const auto chip = _followed ? _followed->GetChip() : nullptr;
    if (const auto view = chip ? chip->GetPresenter() : nullptr)
        GetTransform().SetPosition(view->GetViewObject().GetTransform().GetPosition());
}

}
