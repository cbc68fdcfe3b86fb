/*
 * Takes a missile from choosing a cell to hitting it. ScheduleImpact aims and reserves an impact,
 * PerformImpacts starts the flight, and the arrival comes when the listeners have released their
 * holds. If the goal's element leaves the cell on the way, the impact is cancelled and the missile
 * aims and flies again without leaving Started. After the hit, Completing lets others prolong the
 * end before Completed is raised.
 */
#include "match3/specials/FireworkMissileLogic.h"

#include "core/app/di/DependencyContainer.h"
#include "core/util/RandomUtils.h"
#include "engine/Log.h"
#include "engine/Transform.h"
#include "match3/board/GridSystem.h"
#include "match3/board/Match3Ids.h"
#include "match3/board/cell/CellComponent.h"
#include "match3/board/chip/ChipComponent.h"
#include "match3/board/chip/ChipStatusController.h"
#include "match3/board/impact/IHapticSystem.h"
#include "match3/board/impact/Impact.h"
#include "match3/board/impact/ImpactSystem.h"
#include "match3/board/impact/ImpactType.h"
#include "match3/levels/requirements/IGoalsSystem.h"
#include "match3/levels/requirements/RequirementHelper.h"
#include "match3/levels/requirements/RequirementInstance.h"
#include "match3/specials/FireworkSettings.h"

#include <algorithm>
#include <utility>

namespace Morvane::Match3 {

FireworkMissileLogic::FireworkMissileLogic(Engine::AssetRef<FireworkSettings> settings, std::string description)
    : _settings(std::move(settings))
    , _description(std::move(description))
{
}

void FireworkMissileLogic::InjectDependencies(Core::DependencyContainer& container)
{
    _random = container.Resolve<Core::ICustomRandom>(Match3Ids::Random);
    container.Resolve(_impactSystem, _gridSystem, _goalsSystem);
    _hapticSystem = container.ResolveOptional<IHapticSystem>();
}

// The target

FireworkMissileLogic::Targets FireworkMissileLogic::CalculateTargetCells(const IGoalsSystem& goalsSystem,
    const GridSystem& gridSystem, Core::ICustomRandom& random, const ImpactType& impactType)
{
    Targets targets;
    for (const auto& goal : goalsSystem.GetGoals()) {
        if (goal->IsReached())
            continue;
        const auto helper = goal->GetHelper();
        if (!helper) {
            Engine::Log::Warning("RequirementHelper is null while calculating firework targets");
            continue;
        }
        RequirementHelper::Targets found(
            int(gridSystem.GetCells(GridArea::CurrentZone).size()), RequirementHelper::Targets::Items::Unique);
        helper->FindTargets(&impactType, found);
        for (const auto& target : found) {
            const auto& cell = target->GetCell();
            // Emptiness is checked first because the other tests need a chip. Chips already due to
            // be consumed are passed over. The search in targets is needed because each goal has
            // its own found list: a cell wanted by two goals is added once, with the first goal's
            // info.
            if (!cell->IsEmpty() && !cell->GetChip()->Impacts.WillBeConsumed() && cell->IsInCurrentActiveRect() &&
                std::ranges::find(targets, cell, [](const auto& each) { return each->GetCell(); }) == targets.end())
                targets.push_back(target);
        }
    }
    Core::RandomUtils::RandomShuffle(targets, Engine::Ref(random));
    return targets;
}

void FireworkMissileLogic::Aim(Targets& possibleTargets, const std::string& remark)
{
    if (possibleTargets.empty()) {
        // Leaves _targetInfo null, so Fly subscribes to nothing and this missile is not
        // retargeted.
        _target = FindRandomCell();
    } else {
        _targetInfo = possibleTargets.front();
        _target = _targetInfo->GetCell();
        // Keeps the next missile that shares the list from aiming at the same cell.
        possibleTargets.erase(possibleTargets.begin());
    }
    _impact = _impactSystem->ScheduleImpact(*_target, _settings->MissileImpactValue, _settings->MissileImpactType);
    _impact->Description = "[Firework Missile] Description: " + remark;
}

CellComponent& FireworkMissileLogic::FindRandomCell() const
{
    const auto& cells = _gridSystem->GetCells(GridArea::CurrentZone);
    // Draws without putting back, from a copy, so the search ends after at most one draw per cell.
    // With three cells of which one is suitable, the third draw finds it at the latest.
    for (auto left = cells; !left.empty();) {
        const auto place = left.begin() + _random->Next(int(left.size()));
        const auto cell = *place;
        left.erase(place);
        if (!cell->IsEmpty() && cell->IsStable() &&
            cell->GetChip()->GetStatus().CanBeImpacted(*_settings->MissileImpactType))
            return *cell;
    }
    // No cell is suitable, so any will do, even an empty one. The zone must have at least one
    // cell.
    return *cells[size_t(_random->Next(int(cells.size())))];
}

void FireworkMissileLogic::LetGoOfTarget()
{
    if (const auto info = std::exchange(_targetInfo, nullptr))
        info->RequiredElementChanged.Remove(this, &FireworkMissileLogic::OnTargetCellChanged);
    _target = nullptr;
}

void FireworkMissileLogic::ScheduleImpact(Targets& possibleTargets)
{
    _state = State::Scheduled;
    Aim(possibleTargets, _description + ", Initial schedule!");
}

void FireworkMissileLogic::CancelImpact()
{
    _state = State::None;
    if (const auto impact = std::exchange(_impact, nullptr))
        impact->Cancel();
    LetGoOfTarget();
}

// The flight

void FireworkMissileLogic::PerformImpacts()
{
    _state = State::Started;
    Fly(Launched);
}

void FireworkMissileLogic::Fly(const Engine::Event<Engine::Vector3, Core::Hold&>& event)
{
    _impact->Begin();
    _arrival.emplace([this] { OnDestinationReached(); });
    // This hold keeps the missile from arriving while listeners are still being told. If none of
    // them takes a hold, it arrives at the Release below.
    auto start = _arrival->Start();
    if (_targetInfo)
        _targetInfo->RequiredElementChanged.Add(this, &FireworkMissileLogic::OnTargetCellChanged);
    event.Raise(_target->GetTransform().GetPosition(), start);
    start.Release();
}

void FireworkMissileLogic::OnTargetCellChanged()
{
    // The copy keeps the info alive after LetGoOfTarget has dropped the member.
    const auto previous = _targetInfo; // it is telling us right now
    // Cancelled before the new search, which leaves out chips that pending impacts will consume.
    std::exchange(_impact, nullptr)->Cancel();
    LetGoOfTarget();
    _arrival->Dispose();
    if (_gridSystem->GetCells().empty())
        return; // the level is being taken down
    TargetCancelled.Raise();

    auto targets = CalculateTargetCells(*_goalsSystem, *_gridSystem, *_random, *_settings->MissileImpactType);
    Aim(targets, "'" + _description + "', Retargeted!");
    Fly(TargetChanged);
}

void FireworkMissileLogic::OnDestinationReached()
{
    const auto self = shared_from_this(); // its view may let go of it now
    // Unsubscribes before the impact: the hit itself may change the required element, and a landed
    // missile must not look for a new target.
    if (_targetInfo)
        _targetInfo->RequiredElementChanged.Remove(this, &FireworkMissileLogic::OnTargetCellChanged);
    if (const auto impact = std::exchange(_impact, nullptr))
        impact->PerformUnlessCancelled();
    // Capturing self keeps the missile alive for as long as anyone holds the end.
    auto end = Core::Defer([self] { self->OnPresentationFinished(); });
    Completing.Raise(end);
    end.Release();
}

void FireworkMissileLogic::OnPresentationFinished()
{
    _state = State::Completed;
    if (_hapticSystem)
        _hapticSystem->CallHaptic(_settings->MissileHapticImpactType);
    // Not done earlier, because listeners to Completing still read GetTarget, as
    // FireworkCombination does. By the time Completed is raised, the target is null.
    LetGoOfTarget();
    Completed.Raise();
}

}
