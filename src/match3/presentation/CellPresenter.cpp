/*
 * Shows a cell and plays its appearing and going together with the animatees inside it. OnStart
 * picks the shade, sets the base sorting and registers with the grid animator, which is undone on
 * destruction. For a grid animation the players are gathered first, then the cell is switched on
 * if it is to show, and a routine plays them side by side until none is left playing. The caller's
 * hold is released at that point, before a hidden cell goes off.
 */
#include "match3/presentation/CellPresenter.h"

#include "core/app/di/DependencyContainer.h"
#include "core/app/di/Instantiator.h"
#include "core/presentation/animation/SimpleAnimation.h"
#include "engine/SceneObject.h"
#include "engine/Transform.h"
#include "engine/TypeBuilder.h"
#include "engine/graphics/SortingGroup.h"
#include "match3/board/cell/CellComponent.h"
#include "match3/board/chip/ChipComponent.h"
#include "match3/board/chip/IChipPresenter.h"
#include "match3/presentation/CellGravityPresenter.h"
#include "match3/presentation/GridAnimator.h"
#include "match3/presentation/GridPresentersSorter.h"

#include <algorithm>
#include <utility>

namespace Morvane::Match3 {

REGISTER_TYPE(CellPresenter);

void CellPresenter::Describe(Engine::TypeBuilder<CellPresenter>& type)
{
    type.Base<BaseGridAnimatee>()
        .Field("_cell", &CellPresenter::_cell)
        .Field("_evenTile", &CellPresenter::_evenTile)
        .Field("_oddTile", &CellPresenter::_oddTile)
        .Field("_chipParentSortingGroup", &CellPresenter::_chipParentSortingGroup)
        .Field("_gravityPresenter", &CellPresenter::_gravityPresenter);
}

void CellPresenter::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_instantiator, _gridAnimator, _gridPresentersSorter);
}

void CellPresenter::OnStart()
{
    const auto position = _cell->GetGridPosition();
    // Neighbours differ by one in the sum, so the shades alternate: (2, 3) gives 5, the odd tile,
    // and (2, 4) gives 6, the even one.
    const bool isEven = (position.X + position.Y) % 2 == 0;
    _evenTile->SetActive(isEven);
    _oddTile->SetActive(!isEven);
    InitSortingLayer();
    _gridAnimator->Register(position, *this);
}

void CellPresenter::OnDestroyed()
{
    // The cell may be gone already when the board is torn down, and the position can't be read
    // without it.
    if (_gridAnimator && _cell)
        _gridAnimator->Unregister(_cell->GetGridPosition(), *this);
}

void CellPresenter::TapOnCell()
{
    CellTapped.Raise(*_cell);
    // Read after the event, so if a listener has changed the chip, the new one gets the tap.
    const auto chip = _cell->GetChip();
    if (const auto view = chip ? chip->GetPresenter() : nullptr)
        view->OnTapped();
}

void CellPresenter::ShowGravity()
{
    // Made at the first call and used again afterwards.
    if (!_shownGravity)
        _shownGravity = _instantiator->Instantiate(_gravityPresenter, GetTransform().GetPosition(), &GetObject());
    _shownGravity->PlayAnimation(*_cell);
}

// Sorting

void CellPresenter::InitSortingLayer()
{
    // Runs once, whether OnStart or a push comes first. Otherwise OnStart would sort the group
    // anew after an early push.
    if (!std::exchange(_isSortingLayerInitialized, true))
        _gridPresentersSorter->UpdateSorting(*_chipParentSortingGroup, _cell->GetGridPosition());
}

Engine::SortingPush CellPresenter::PushSorting(int layer, int order)
{
    InitSortingLayer();
    return _chipParentSortingGroup->PushSorting(layer, order);
}

// Appearing and going

void CellPresenter::SetupGridAnimatee() { _cell->GetObject().SetActive(false); }

CellPresenter::Players CellPresenter::CollectPlayers() const
{
    const auto& cell = _cell->GetObject();
    // Climbs from the object to the cell and asks the objects on the way for their own switch. The
    // cell's switch is left out, because the cell is still off when it is about to appear.
    const auto isSwitchedOn = [&cell](const Engine::SceneObject* object) {
        while (object != &cell && object->IsActiveSelf())
            object = object->GetParent();
        return object == &cell;
    };
    Players players;
    for (const auto& animatee : cell.GetAllInChildren<BaseGridAnimatee>())
        if (isSwitchedOn(&animatee->GetObject()))
            players.insert(players.end(), animatee->GetSimpleAnimationPlayers().begin(),
                animatee->GetSimpleAnimationPlayers().end());
    return players;
}

void CellPresenter::PlayGridAnimation(Core::SimpleAnimationType type, const Core::Hold& end)
{
    // Gathered before the cell goes on, so what switches itself on or off as the cell wakes
    // doesn't alter the list.
    auto players = CollectPlayers();
    if (type == Core::SimpleAnimationType::Show)
        _cell->GetObject().SetActive(true);
    if (IsActiveAndEnabled())
        _animation = Start(Animate(type, std::move(players), ViewHold(*this, end)));
}

Engine::Routine CellPresenter::Animate(Core::SimpleAnimationType type, Players players, ViewHold end)
{
    // Players on objects that are off in the scene are passed over, as are those destroyed since
    // they were gathered.
    for (const auto& player : players)
        if (player && player->GetHostObject().IsActive())
            player->Play(type);
    // The players are captured by reference, which holds because the routine keeps its own copy of
    // the list until it ends.
    co_await Engine::Until(
        [&] { return std::ranges::none_of(players, [](const auto& each) { return each && each->IsPlaying(); }); });
    end.Release();
    if (type == Core::SimpleAnimationType::Hide)
        _cell->GetObject().SetActive(false);
}

void CellPresenter::StopAllAnimations()
{
    if (!_animation.IsRunning())
        return;
    Stop(_animation);
    for (const auto& player : CollectPlayers())
        if (player)
            player->Stop();
}

float CellPresenter::GetAnimationDuration(Core::SimpleAnimationType type) const
{
    // They play at the same time, so the longest counts: 0.2 and 0.5 seconds make 0.5. Players of
    // other types than SimpleAnimation add nothing, and a cell without players gives 0.
    float longest = 0;
    for (const auto& player : CollectPlayers())
        if (const auto* animation = dynamic_cast<const Core::SimpleAnimation*>(player.Get()))
            longest = std::max(longest, animation->GetAnimationDuration(type));
    return longest;
}

}
