/*
 * Fires two opposite rays from the chip's cell, along its row or its column. The rays are made
 * once in Init and scheduled anew by each PlanImpacts; the chip's own cell gets a separate impact.
 * PerformImpacts does not start the rays directly but offers listeners a hold, and PerformRays
 * follows when the last hold is released.
 */
#include "match3/specials/LineBreakingComponent.h"

#include "core/app/di/DependencyContainer.h"
#include "core/app/di/Instantiator.h"
#include "engine/TypeBuilder.h"
#include "match3/board/cell/CellComponent.h"
#include "match3/board/chip/ChipComponent.h"
#include "match3/board/impact/IHapticSystem.h"
#include "match3/board/impact/Impact.h"
#include "match3/board/impact/ImpactSystem.h"
#include "match3/board/impact/ImpactType.h"
#include "match3/specials/LineBreakingSettings.h"

#include <utility>

namespace Morvane::Match3 {

REGISTER_TYPE(LineBreakingComponent);

void LineBreakingComponent::Describe(Engine::TypeBuilder<LineBreakingComponent>& type)
{
    type.Base<SpecialChipComponent>()
        .Field("_type", &LineBreakingComponent::_type)
        .Field("_settings", &LineBreakingComponent::_settings);
}

void LineBreakingComponent::InjectDependencies(Core::DependencyContainer& container)
{
    SpecialChipComponent::InjectDependencies(container);
    container.Resolve(_impactSystem);
    // Haptics are optional, so OnChipImpacted has to check for them.
    _hapticSystem = container.ResolveOptional<IHapticSystem>();
}

void LineBreakingComponent::Init()
{
    SpecialChipComponent::Init();
    for (auto* ray : { &_firstRay, &_secondRay }) {
        *ray = std::make_shared<LineBreakerLogic>(_settings);
        // The rays are created by hand, so they get their grid and impact system only through this
        // call; scheduling would fail without it.
        GetInstantiator().Inject(**ray);
        (*ray)->OnChipImpacted.Add(this, &LineBreakingComponent::OnChipImpacted);
    }
}

void LineBreakingComponent::PlanImpacts()
{
    auto& cell = *GetChip().GetCell();
    const bool isHorizontal = _type == LineBreakerType::Horizontal;
    const auto& type = isHorizontal ? _settings->HorizontalImpactType : _settings->VerticalImpactType;
    _firstRay->ScheduleImpact(
        cell.GetGridPosition(), isHorizontal ? BreakingDirection::Right : BreakingDirection::Up, type);
    _secondRay->ScheduleImpact(
        cell.GetGridPosition(), isHorizontal ? BreakingDirection::Left : BreakingDirection::Down, type);
    // The rays begin beside the centre, so neither of them covers this cell.
    _selfImpact = _impactSystem->ScheduleImpact(cell, _settings->ImpactValue, type);
}

void LineBreakingComponent::CancelImpacts()
{
    _firstRay->CancelImpact();
    _secondRay->CancelImpact();
    // Needs an earlier PlanImpacts, as there must be an impact to cancel. The member is emptied
    // before Cancel runs.
    std::exchange(_selfImpact, nullptr)->Cancel();
}

IImpactController::Answer LineBreakingComponent::PerformImpacts(Core::Hold& impactEnd)
{
    // `start` is itself a hold: it keeps the rays back while Launching is raised. If no listener
    // takes a hold, the release below starts them at once; otherwise they wait for the listener,
    // for example until the missiles are in place.
    auto start = Core::Defer(this, &LineBreakingComponent::PerformRays);
    Launching.Raise({ start, impactEnd, _firstRay, _secondRay });
    start.Release();
    return Answer::Continue;
}

void LineBreakingComponent::PerformRays()
{
    _firstRay->PerformImpacts();
    _secondRay->PerformImpacts();
    // The chip's own cell is hit without delay, while the cells on the rays wait for their
    // distance.
    _selfImpact->PerformUnlessCancelled();
}

// Comes once for each hit of either ray, not for the chip's own cell.
void LineBreakingComponent::OnChipImpacted()
{
    if (_hapticSystem)
        _hapticSystem->CallHaptic(_settings->HapticImpactType);
}

}
