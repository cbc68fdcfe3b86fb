/*
 * Shows one of two objects for a wall, depending on how its two cells lie, and plays the wall's
 * end. On waking it joins the board at the first of the wall's cells and listens to the wall. Once
 * the wall reports an impact, the view takes itself off the board, plays sound, effect and clip,
 * and then disposes of its own object.
 */
#include "match3/mechanics/ways/WallPresenter.h"

#include "core/app/di/DependencyContainer.h"
#include "core/app/di/Instantiator.h"
#include "engine/SceneObject.h"
#include "engine/Transform.h"
#include "engine/TypeBuilder.h"
#include "engine/animation/PlayToEnd.h"
#include "engine/sound/AudioSource.h"
#include "match3/board/cell/CellComponent.h"
#include "match3/mechanics/ways/Wall.h"
#include "match3/rules/feedback/Match3Sounds.h"

namespace Morvane::Match3 {

REGISTER_TYPE(WallPresenter);

void WallPresenter::Describe(Engine::TypeBuilder<WallPresenter>& type)
{
    type.Base<BaseGridAnimatee>()
        .Field("_upright", &WallPresenter::_upright)
        .Field("_level", &WallPresenter::_level)
        .Field("_consumptionAnimation", &WallPresenter::_consumptionAnimation)
        .Field("_consumptionEffect", &WallPresenter::_consumptionEffect)
        .Field("_consumptionSound", &WallPresenter::_consumptionSound);
}

void WallPresenter::InjectDependencies(Core::DependencyContainer& container)
{
    BoardPartPresenter::InjectDependencies(container);
    container.Resolve(_instantiator, _sounds);
}

void WallPresenter::OnWake()
{
    const auto wall = GetObject().GetInParents<Wall>();
    if (!wall || wall->GetCells().empty())
        return;
    // Cells in one row share an upright edge: (2,3) and (3,3) have the same Y, (2,3) and (2,4)
    // don't.
    const bool isUpright = wall->GetPosition().First.Y == wall->GetPosition().Second.Y;
    _upright->SetActive(isUpright);
    _level->SetActive(!isUpright);
    wall->Impacting.Add(this, &WallPresenter::OnWallImpacting);
    JoinBoard(wall->GetCells().front()->GetGridPosition());
}

void WallPresenter::OnWallImpacting()
{
    LeaveBoard();
    // The wall is found through the parents, so a view that stayed attached would go with the
    // wall's object before the clip has ended.
    GetObject().SetParent(nullptr);
    _sounds->Play(_consumptionSound);
    if (_consumptionEffect)
        _instantiator->Instantiate(*_consumptionEffect, GetTransform().GetPosition());
    Start(ShowEnd());
}

Engine::Routine WallPresenter::ShowEnd()
{
    // Disposal has to wait for the clip, since the clip player sits on the object that is disposed
    // of.
    co_await Engine::PlayToEnd(GetObject().Get<Engine::ClipPlayer>(), _consumptionAnimation);
    _instantiator->DisposeGameObject(GetObject());
}

}
