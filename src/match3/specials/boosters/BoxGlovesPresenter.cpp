/*
 * Turns a tap on a cell into two flying gloves and times the hits to their flight. The booster
 * system announces each strike with a hold, which is kept here until a glove has passed the cell.
 * Cells whose strike is complete stay locked until the column glove is back; then whatever remains
 * is released and the base class is told that the work is done.
 */
#include "match3/specials/boosters/BoxGlovesPresenter.h"

#include "core/app/di/DependencyContainer.h"
#include "core/app/di/Instantiator.h"
#include "core/util/RectUtils.h"
#include "engine/Transform.h"
#include "engine/TypeBuilder.h"
#include "engine/graphics/Camera.h"
#include "match3/board/GridSystem.h"
#include "match3/board/cell/CellComponent.h"
#include "match3/board/cell/CellProcessType.h"
#include "match3/specials/boosters/BoxGloveAnimationPresenter.h"

#include <algorithm>

namespace Morvane::Match3 {

REGISTER_TYPE(BoxGlovesPresenter);

void BoxGlovesPresenter::Describe(Engine::TypeBuilder<BoxGlovesPresenter>& type)
{
    type.Base<BoosterPresenter>()
        .Field("_boxGloveAnimationPrefab", &BoxGlovesPresenter::_boxGloveAnimationPrefab)
        .Field("_delayBeweenAnimations", &BoxGlovesPresenter::_delayBetweenAnimations)
        .Field("_boxGlowCellProcessType", &BoxGlovesPresenter::_boxGloveCellProcessType);
}

void BoxGlovesPresenter::InjectDependencies(Core::DependencyContainer& container)
{
    BoosterPresenter::InjectDependencies(container);
    container.Resolve(_boxGlovesSystem);
}

void BoxGlovesPresenter::OnEnabled()
{
    BoosterPresenter::OnEnabled();
    _boxGlovesSystem->Striking.Add(WhileEnabled(this), &BoxGlovesPresenter::OnStriking);
    _boxGlovesSystem->StrikeCompleted.Add(WhileEnabled(this), &BoxGlovesPresenter::OnStrikeCompleted);
}

void BoxGlovesPresenter::OnCellTapped(CellComponent& cell)
{
    if (!IsReadyToUse() || !_boxGlovesSystem->SetTarget(cell))
        return;
    _isAnimationPlaying = true;
    LaunchGlove(cell, Direction::Right, 0);
    // Only the second glove is listened to for the end. Both come from one prefab and fly for the
    // length of its clips, so with a delay of 0.5 the column glove is back 0.5 seconds after the
    // row glove.
    LaunchGlove(cell, Direction::Up, _delayBetweenAnimations)
        .AnimationFinished.Add(this, &BoxGlovesPresenter::OnGlovesFinished);
}

BoxGloveAnimationPresenter& BoxGlovesPresenter::LaunchGlove(const CellComponent& cell, Direction direction, float delay)
{
    const auto place = cell.GetTransform().GetPosition();
    // The line starts with the tapped cell itself, so it has a last element as long as that cell
    // is in the current zone.
    const auto end = GetLine(cell.GetGridPosition(), direction).back()->GetTransform().GetPosition();
    const auto seen = Core::RectUtils::ScreenToWorld(Engine::Display::GetWindowArea(), *Engine::Camera::GetMain());
    // Two cells beyond the lower left corner of the view: with its left edge at -5 and cells 1
    // wide, the row glove starts at X = -7.
    const auto outside = seen.GetMin() - GetGridSystem()->GetCellSize() * 2;
    const bool isRow = direction == Direction::Right;
    const Engine::Vector3 start =
        isRow ? Engine::Vector3(outside.X, place.Y, place.Z) : Engine::Vector3(place.X, outside.Y, place.Z);
    const auto glove = GetInstantiator()->Instantiate(
        _boxGloveAnimationPrefab, start, Engine::Quaternion::AroundView(isRow ? 0 : 90), &GetObject());
    glove->FlightDirection = direction;
    glove->AnimationUpdated.Add(this, &BoxGlovesPresenter::OnGloveMoved);
    glove->PlayAnimation(end, delay);
    return *glove;
}

std::vector<Engine::Ref<CellComponent>> BoxGlovesPresenter::GetLine(
    Engine::Vector2Int position, Direction direction) const
{
    std::vector<Engine::Ref<CellComponent>> line;
    // A missing cell is skipped but the walk goes on to the edge of the grid. A position out of
    // bounds gives an empty line.
    for (; GetGridSystem()->IsInBounds(position); position += GetOffset(direction))
        if (const auto cell = GetGridSystem()->GetCell(position, GridArea::CurrentZone))
            line.push_back(cell);
    return line;
}

void BoxGlovesPresenter::OnStriking(CellComponent& cell, Core::Hold& strike)
{
    _strikes.emplace_back(cell, ViewHold(*this, strike));
}

void BoxGlovesPresenter::OnGloveMoved(Engine::Vector3 position, Direction direction)
{
    // Looks back over the whole way flown, not just at the cell below: a glove that jumps from
    // column 1 to column 3 in one step still releases column 2. While it is outside the grid the
    // line is empty and nothing is hit.
    for (const auto& cell : GetLine(GetGridSystem()->WorldToGrid(position), GetMirrored(direction))) {
        const auto found = std::ranges::find(_strikes, cell, [](const auto& each) { return each.first; });
        if (found == _strikes.end())
            continue;
        // Taken out of the list before the release, so that nothing run by the release finds it
        // there or upsets the iterator.
        auto strike = std::move(found->second);
        _strikes.erase(found);
        strike.Release();
    }
}

void BoxGlovesPresenter::OnStrikeCompleted(CellComponent& cell)
{
    // The token keeps the cell locked until OnGlovesFinished clears the list.
    _struckCells.push_back(cell.Processes.Lock(_boxGloveCellProcessType));
}

void BoxGlovesPresenter::OnGlovesFinished()
{
    // Comes before the locks are cleared, so a cell whose strike completes during these releases
    // is freed with the rest.
    for (auto& [cell, strike] : std::exchange(_strikes, {})) // whatever no glove has passed
        strike.Release();
    _isAnimationPlaying = false;
    _struckCells.clear();
    FinishAnimation();
}

}
