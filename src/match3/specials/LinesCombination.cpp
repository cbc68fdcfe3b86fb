/*
 * Clears whole lines when two special chips are combined. PlanEffect fills _rays and _selfImpact,
 * which cancelling and performing then share. PerformEffect starts a routine that first deals with
 * the two chips and then launches the missiles, while PerformRays waits behind a hold which that
 * routine carries along.
 */
#include "match3/specials/LinesCombination.h"

#include "core/app/di/DependencyContainer.h"
#include "engine/TypeBuilder.h"
#include "engine/animation/PlayToEnd.h"
#include "match3/board/GridSystem.h"
#include "match3/board/cell/CellComponent.h"
#include "match3/board/chip/ChipComponent.h"
#include "match3/board/chip/IChipPresenter.h"
#include "match3/board/impact/Impact.h"
#include "match3/board/impact/ImpactSystem.h"
#include "match3/board/impact/ImpactType.h"
#include "match3/specials/LineBreakerLogic.h"
#include "match3/specials/LineBreakingComponent.h"
#include "match3/specials/LineBreakingSettings.h"

#include <utility>

namespace Morvane::Match3 {

REGISTER_TYPE(LineBreakerDoubledCombination);
REGISTER_TYPE(BombLineBreakerCombination);

LinesCombination::LinesCombination(
    ChipComponent& source, Engine::Ref<ChipComponent> target, LinesCombinationProvider& provider, int reach)
    : SpecialPairCombination(source, target, provider)
    , _provider(provider)
    , _reach(reach)
{
}

void LinesCombination::InjectDependencies(Core::DependencyContainer& container)
{
    SpecialPairCombination::InjectDependencies(container);
    container.Resolve(_gridSystem, _impactSystem);
    _missiles = Create<LineMissilesPresentation>(_provider.LineBreakingSettings);
}

// Vertical lines start on the row of the centre, horizontal ones on its column. With a reach of 1
// and a centre of (4, 4), columns 3 to 5 start at y = 4 and rows 5 to 3 at x = 4: six lines,
// twelve rays. A reach of 0 leaves four rays.
void LinesCombination::PlanEffect(Engine::Vector2Int center)
{
    _selfImpact = _impactSystem->ScheduleImpact(*GetSource()->GetCell(), -1, _provider.SelfImpactType);
    for (int x = -_reach; x <= _reach; ++x)
        PlanLine(center + Engine::Vector2Int { x, 0 }, BreakingDirection::Up, BreakingDirection::Down);
    for (int y = _reach; y >= -_reach; --y)
        PlanLine(center + Engine::Vector2Int { 0, y }, BreakingDirection::Right, BreakingDirection::Left);
}

void LinesCombination::PlanLine(Engine::Vector2Int from, BreakingDirection first, BreakingDirection second)
{
    // Beside the edge a neighbouring line may not exist: with the centre at x = 0, the start at x
    // = -1 is left out and the rest remain.
    if (!_gridSystem->IsInBounds(from))
        return;
    for (const auto direction : { first, second }) {
        const auto ray = Create<LineBreakerLogic>(_provider.LineBreakingSettings);
        ray->ScheduleImpact(from, direction, _provider.ImpactType);
        _rays.push_back({ ray, _gridSystem->GridToWorld(from) });
    }
}

// Needs a PlanEffect before it, as the self impact is taken to be there. Afterwards PerformRays
// finds nothing left to do.
void LinesCombination::CancelEffect()
{
    for (const auto& [ray, position] : std::exchange(_rays, {}))
        ray->CancelImpact();
    std::exchange(_selfImpact, nullptr)->Cancel();
}

IImpactController::Answer LinesCombination::PerformEffect(Core::Hold& impactEnd)
{
    // PerformRays runs when the last hold on `start` is gone. The one here is released after the
    // launch has taken its own, so the rays wait for the routine.
    auto start = Core::Defer(this, &LinesCombination::PerformRays);
    _provider.Start(Launch(ViewHold(*_missiles, start), ViewHold(*_missiles, impactEnd)));
    start.Release();
    return Answer::Continue;
}

Engine::Routine LinesCombination::Launch(ViewHold start, ViewHold impactEnd)
{
    co_await ShowChips();
    // The rays go by copy, since PerformRays still needs _rays.
    co_await _missiles->Launch(_rays, std::move(start), std::move(impactEnd));
}

void LinesCombination::PerformRays()
{
    for (const auto& [ray, position] : _rays)
        ray->PerformImpacts();
    if (_selfImpact)
        _selfImpact->PerformUnlessCancelled();
}

// A bomb with a line breaker

IImpactController::Answer BombLineBreakerCombination::OnTargetHit(Core::Hold& impactEnd)
{
    _targetEnd = ViewHold(*this, impactEnd);
    return Answer::Continue;
}

Engine::Routine BombLineBreakerCombination::ShowChips()
{
    for (const auto& chip : { GetSource(), GetTarget() })
        if (const auto view = chip ? chip->GetPresenter() : nullptr)
            view->GetViewObject().SetActive(false);
    if (const auto pair = ShowEffect(_provider.BombLinebreakerPresenterPrefab)) {
        co_await Engine::PlayToEnd(pair->Get<Engine::ClipPlayer>(), GetClipName());
        _provider.GetInstantiator().DisposeGameObject(pair);
    }
    co_await Engine::NextFrame(); // the other chip is hit in this one
    ShowEffect(_provider.ComboLaunchEffectPrefab);
    // Comes after the wait above, because OnTargetHit stores this hold in that frame; released
    // sooner, it could still be empty and then stay held.
    _targetEnd.Release();
}

// The line breaker has to be the target, since its component is read without a check. A swipe from
// (3, 5) to (4, 5) keeps Y and so counts as horizontal; with a vertical line breaker it gives
// HorizontalVerticalComboAnimName.
std::string BombLineBreakerCombination::GetClipName() const
{
    const bool isSwipedAside = GetCellFrom().GetGridPosition().Y == GetCellTo().GetGridPosition().Y;
    const auto line = GetTarget()->GetObject().Get<LineBreakingComponent>()->GetType();
    const bool isLevel = line == LineBreakingComponent::LineBreakerType::Horizontal;
    return isSwipedAside
        ? isLevel ? _provider.HorizontalHorizontalComboAnimName : _provider.HorizontalVerticalComboAnimName
        : isLevel ? _provider.VerticalHorizontalComboAnimName
                  : _provider.VerticalVerticalComboAnimName;
}

}
